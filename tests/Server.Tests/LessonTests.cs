namespace Vorn.Tiel.Server;

using System;
using Vorn.CommonData.Json;

public sealed class LessonTests : ServerTest
{
    [Fact]
    public void Every_first_victory_is_rewarded_once()
    {
        using var player = new Member(this, "newcomer");
        player.Change(static beginner => beginner.Lessons.Clear());
        (int Step, int Code, int Wins, int Boxes)[] course =
        [
            (1010, 0, 0, 0),
            (1090, 0, 1, 0),
            (1090, 0, 1, 0), // asked for again
            (1010, ApiCode.NotPossible, 1, 0), // and by whoever would like to win again
            (1100, 0, 1, 0),
            (2030, 0, 2, 1),
            (2010, ApiCode.NotPossible, 2, 1),
            (7040, 0, 2, 1),
            (7030, ApiCode.NotPossible, 2, 1),
        ];
        foreach (var (step, code, wins, boxes) in course)
        {
            Assert.Equal(code, player.Do("user/set-content-step", $$"""{"content_key":"tutorial_main","step":{{step}}}""").GetInt("code"));
            player.Change(state =>
            {
                Assert.Equal((20 * wins, 8 * wins, boxes), (state.Crown, state.ThisSeason.Soul, state.VBox.Boxes[1].Id > 0 ? 1 : 0));
                Assert.Equal((Math.Min(1, wins), wins), (state.QuestGuide.CondVal, state.Notes.Done.PvpWin));
            });
        }
    }
}
