namespace Vorn.Tiel.Model;

using R3;
using Vorn.Tiel.Http;

public sealed class TimeModelTests : ModelTest
{
    [Fact]
    public void A_time_that_an_answer_took_back_comes_once_more()
    {
        int time = Now;
        ApiServerTime.SyncServerUnixTimestamp(time - 1); // within a frame
        int count = 0;
        using var waiting = Time.At(time).Subscribe(_ => count++);
        Assert.Equal(0, count);
        SetTime(time - 1);
        SetTime(time);
        SetTime(time + 1);
        Assert.Equal(1, count);
    }
}
