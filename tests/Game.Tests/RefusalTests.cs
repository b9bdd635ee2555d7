namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>The server's disk is full: it refuses whatever would change something.</summary>
public sealed class RefusalTests : Tour
{
    private const int FramesToAnswer = 40;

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

    [Fact]
    public void What_was_written_stays_in_its_field_until_the_server_has_taken_it()
    {
        Enter();
        Triggers.Run("AddItem 1000 100000");
        var services = Stage.Contexts.Get("outgame");
        var windows = services.Resolve<RootCanvasPresenterFactory>()!;
        SendTwice(
            () => windows.Open<ContentsClanCreatePresenter>(static page => page.Show()).FireAndForget(),
            ["clanNameInput"],
            "selfButton",
            "selfButton"
        );
        SendTwice(services.Resolve<IUserClanAction>()!.DoSendMailAction, ["titleInput", "messageInput"], "sendButton");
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

    /// <summary>The server refuses the first time.</summary>
    private void SendTwice(Action open, string[] fields, params string[] buttons)
    {
        open();
        foreach (var field in fields)
            Type(field, "Night Owls");
        using (FillDisk())
            Send();
        Assert.All(fields, field => Assert.Equal("Night Owls", Read(field)));
        Send();
        Assert.All(fields, field => Assert.Equal("", Read(field)));

        void Send()
        {
            foreach (var button in buttons)
                Tap(button);
            for (var i = 0; i < FramesToAnswer; i++)
                Frame();
            open();
            Frame();
        }
    }

    private string Read(string field) => Find(field).OfType<TextInput>().Single().Text;

    private ServerResponseMap Enter()
    {
        var opening = Stage.Scenes.LoadAsync("game/");
        Wait("the main screen", () => opening.IsCompleted);
        ReadNews();
        said.Clear();
        return Stage.Contexts.Get("default").Resolve<ServerResponseMap>()!;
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
                Patience.WaitUntil(() => TryPut(obstacle));
        }

        /// <summary>The server may be writing there.</summary>
        private static bool TryPut(string obstacle)
        {
            try
            {
                Directory.CreateDirectory(obstacle);
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }

        public void Dispose() => Array.ForEach(obstacles, Directory.Delete);
    }
}
