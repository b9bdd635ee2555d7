namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>The server's disk is full: it refuses whatever would change something.</summary>
public sealed class RefusalTests : Tour
{
    private const int Day = ApiServerTime.DaySeconds;
    private const int FramesInTwentySeconds = 400;

    /// <summary>What the game has said over everything else.</summary>
    private readonly List<string> said = [];

    [Fact]
    public void What_the_game_asks_by_itself_is_refused_without_a_word_and_asked_again()
    {
        var records = Enter();
        var season = records.Get<RMSeasonSchedule>();
        var quest = records.Get<RMQuest>();
        var boxes = Stage.Contexts.Get("outgame").Resolve<IContentVBoxModel>()!;
        Triggers.Run("AddVBox");
        Wait("a box", () => boxes.GetVBoxModel(1)?.Id.CurrentValue > 0);
        boxes.RequestVBoxUnlock(1).FireAndForget();
        Wait("a box that unlocks", () => boxes.UnlockingSlot.CurrentValue == 1);
        var (oldSeason, oldDay) = (season.Season, quest.UpdateQuestTimeU.CurrentValue);
        using (FillDisk())
        {
            foreach (var page in Enum.GetValues<ENavigationType>().Where(static page => page >= 0))
            {
                Stage.Contexts.Get("outgame").Resolve<INavigationOutGameModel>()!.RequestSelect(page);
                GoOnAt(NextMidnight);
            }

            GoOnAt(season.NextDateLine);
            Assert.Equal((oldSeason, oldDay), (season.Season, quest.UpdateQuestTimeU.CurrentValue));
        }

        Wait("the new season", () => season.Season > oldSeason && quest.UpdateQuestTimeU.CurrentValue > oldDay);
        Assert.Empty(said);
    }

    protected override void OnFrame()
    {
        if (
            Stage.Scenes.Kept.Roots.SelectMany(static root => root.GetComponentsInChildren<SystemPopupRoot>()).FirstOrDefault()
            is not { } root
        )
            return;

        var labels = root.Object.GetComponentsInChildren<Label>().Where(static label => label.IsActiveAndEnabled).ToArray();
        if (labels.Length == 0)
            return;

        said.Add(labels[0].Text);
        ((IBackButtonAction)root).Action();
    }

    private static int NextMidnight => (ApiServerTime.GetServerUnixTimestamp() / Day + 1) * Day;

    private ServerResponseMap Enter()
    {
        var opening = Stage.Scenes.LoadAsync("game/");
        Wait("the main screen", () => opening.IsCompleted);
        ReadNews();
        said.Clear();
        return Stage.Contexts.Get("default").Resolve<ServerResponseMap>()!;
    }

    /// <summary>Lets a little time pass from just before that moment.</summary>
    private void GoOnAt(int time)
    {
        for (var left = time - 2 - ApiServerTime.GetServerUnixTimestamp(); left > 0; left -= Day)
            Clock.Advance(Math.Min(left, Day) * 1000);
        for (var i = 0; i < FramesInTwentySeconds; i++)
            Frame();
    }

    /// <summary>Where a file would be written lies something else.</summary>
    private static FullDisk FillDisk() => new(Path.Join(UserFolder.Open().Path, "server"));

    private sealed class FullDisk : IDisposable
    {
        private readonly string[] obstacles;

        public FullDisk(string folder)
        {
            var players = Directory.GetFiles(Path.Join(folder, "players"), "*.json");
            obstacles = [.. players.Append(Path.Join(folder, "unfinished.json")).Select(static file => file + ".tmp")];
            foreach (var obstacle in obstacles)
                Directory.CreateDirectory(obstacle);
        }

        public void Dispose() => Array.ForEach(obstacles, Directory.Delete);
    }
}
