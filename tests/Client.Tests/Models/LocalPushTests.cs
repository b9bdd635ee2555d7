namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.IO;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

public sealed class LocalPushTests : ModelTest, ICurrentLanguageTableAccessor
{
    private readonly DirectoryInfo home = Directory.CreateTempSubdirectory("tiel-");
    private readonly Portal portal = new();

    public bool IsLoaded => true;

    public override void Dispose()
    {
        base.Dispose();
        home.Delete(true);
    }

    public LanguageTable GetLanguageTable() => new(ELanguageCode.en, "push_bag_unlock_title,Box\npush_bag_unlock_info,It is open");

    public LanguageTable GetStaticLanguageTable() => GetLanguageTable();

    [Fact]
    public void Nobody_is_called_back_who_has_come_back_in_another_run()
    {
        Tell($$"""{"vbox":{"unlock_slot":1,"unlock_time_u":{{Now + 60}}} }""");
        using (var before = Open())
            before.ReserveNotification();
        Assert.Equal((1, 0), (portal.Reserved.Count, portal.Cancelled.Count));

        using var after = Open();
        Assert.Equal(portal.Reserved, portal.Cancelled);
    }

    [Fact]
    public void Who_turned_away_while_the_game_began_is_called_too()
    {
        Tell($$"""{"vbox":{"unlock_slot":1,"unlock_time_u":{{Now + 60}}} }""");
        Stage.Current.SetLeft(true);
        using var model = Open();
        Assert.Equal((1, 0), (portal.Reserved.Count, portal.Cancelled.Count));
        Stage.Current.SetLeft(false);
        Assert.Equal(portal.Reserved, portal.Cancelled);
    }

    private PortalLocalPushModel Open() =>
        new(portal, Records, Tables, Time, new PortalPushOptionController(portal, Cache), this, UserFolder.Open(home.FullName));

    /// <summary>A device that shows notifications while the game doesn't run.</summary>
    private sealed class Portal : LocalPortalService, IPortalService
    {
        public List<string> Reserved { get; } = [];

        public List<string> Cancelled { get; } = [];

        (bool Push, bool NightPush)? IPortalService.GetPushStatus() => (true, true);

        int IPortalService.ReserveNotification(DateTime localTime, string title, string message)
        {
            Reserved.Add($"{Reserved.Count + 1}");
            return Reserved.Count;
        }

        void IPortalService.CancelNotification(string id) => Cancelled.Add(id);
    }
}
