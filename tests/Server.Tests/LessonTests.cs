namespace Vorn.Tiel.Server;

using Vorn.CommonData.Json;

public sealed class LessonTests : ServerTest
{
    [Fact]
    public void Every_first_victory_is_rewarded_once()
    {
        using var player = new Member(this, "newcomer");
        player.Change(static beginner => beginner.Lessons.Clear());
        (int Step, int Code, int Crowns, int Boxes)[] course =
        [
            (1010, 0, 0, 0),
            (1090, 0, 20, 0),
            (1090, 0, 20, 0), // asked for again
            (1010, ApiCode.NotPossible, 20, 0), // and by whoever would like to win again
            (1100, 0, 20, 0),
            (2030, 0, 40, 1),
            (2010, ApiCode.NotPossible, 40, 1),
            (7040, 0, 40, 1),
            (7030, ApiCode.NotPossible, 40, 1),
        ];
        foreach (var (step, code, crowns, boxes) in course)
        {
            Assert.Equal(code, player.Do("user/set-content-step", $$"""{"content_key":"tutorial_main","step":{{step}}}""").GetInt("code"));
            player.Change(state => Assert.Equal((crowns, boxes), (state.Crown, state.VBox.Boxes[1].Id > 0 ? 1 : 0)));
        }
    }
}
