namespace Vorn.Tiel;

using System;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>A kind of player, and what makes a newcomer one of them.</summary>
/// <param name="Name">As reports call them.</param>
/// <param name="Deeds">What <see cref="Triggers"/> do.</param>
/// <param name="OwnsAll">Whether they own each card, rune and emoticon, and lead a clan.</param>
internal sealed record TrialAccount(string Name, string[] Deeds, bool OwnsAll = false)
{
    private static readonly string[] Rich =
    [
        "AdjustUser 90000",
        "CrownSet 6100",
        "AddItem 1000 5000000",
        "AddItem 2000 100000",
        "AddItem 1004 3000",
        "AddItem 1006 5000",
        "AddItem 1007 5000",
        "AddItem 1201 50",
        "AddItem 1202 50",
        "AddItem 1203 50",
        "AddItem 1204 50",
        "AddItem 1205 50",
        "AddVBox",
        "AddVBox",
        "AddVBox",
        "AddVBox",
        "CrystalCrownAdd 9000",
        "RaidSetToken 9",
    ];

    /// <summary>Kinds of items that players have once.</summary>
    private static readonly string[] Collected = ["card", "emote", "battle_skin"];

    public static readonly TrialAccount[] All =
    [
        new("a newcomer", []),
        new(
            "a usual player",
            ["AdjustUser 3000", "CrownSet 900", "AddItem 1000 5000", "AddItem 2000 300", "AddCard 14015 50", "AddVBox", "AddVBox"]
        ),
        new("one who owns all", [.. Rich, "SkipTime 604800"], OwnsAll: true), // into the second week, as most challenges open there
        new(
            "one who has seen everything",
            [
                .. Rich,
                "PassToggle",
                "PassPlusToggle",
                "LevelPassSet 12",
                "LeaguePassSet 22",
                "SkipTime 2419200",
                "CrownSet 9000",
                "SkipTime 90000",
            ],
            OwnsAll: true
        ),
    ];

    /// <param name="services">Those of the main screen.</param>
    /// <param name="wait">Lets the server answer.</param>
    public void Prepare(Context services, Action wait)
    {
        foreach (var deed in Deeds)
        {
            Triggers.Run(deed);
            wait();
        }

        if (Deeds.Length > 0)
            FindClan(services).FireAndForget();
        if (!OwnsAll)
            return;

        foreach (
            var item in services
                .Resolve<TableFacade>()!
                .GetTableMap()
                .GetTable<TableItem>()
                .Where(static item => Collected.Contains(item.category))
        )
            Triggers.Run($"AddItem {item.id_item} {(item.category == "card" ? 500 : 1)}");
        Triggers.Run("RuneAddAll");
        wait();
    }

    private async Task FindClan(Context services)
    {
        var clans = services.Resolve<IUserClanModel>()!;
        if (OwnsAll)
            await clans.RequestCreate("Blind hands", 1, (int)EClanJoinMethod.Everybody, 0, "", "");
        else if (await services.Resolve<IClanRecommendModel>()!.GetRecommendClan() is { } found)
            await clans.RequestJoin(found.First().ClanId.Value, "");
    }
}
