namespace Vorn.Tiel.Model;

using R3;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

public sealed class TimeModelTests : ModelTest
{
    [Fact]
    public void A_time_that_an_answer_took_back_comes_once_more()
    {
        var time = Now;
        ApiServerTime.SyncServerUnixTimestamp(time - 1); // within a frame
        var count = 0;
        using var waiting = Time.At(time).Subscribe(_ => count++);
        Assert.Equal(0, count);
        SetTime(time - 1);
        SetTime(time);
        SetTime(time + 1);
        Assert.Equal(1, count);
    }

    [Fact]
    public void Countdowns_keep_to_the_servers_time_when_the_device_is_set_to_another()
    {
        float left = 0;
        using var counting = Timer.TimerUntil(3600).Subscribe(seconds => left = seconds);
        var time = Now;
        ((FrameClock)ApiServerTime.Clock).Advance(3_000_000);
        SetTime(time + 60); // the next answer
        Step(1);
        Assert.Equal(3540, left);
    }
}
