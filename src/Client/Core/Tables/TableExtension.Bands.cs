using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;

/// <content>The ladder of crowns: arenas first, then leagues. A band is one of its steps.</content>
public static partial class TableExtension
{
    public static bool IsLeague(this tc_band band) => band.league > 0;

    public static bool IsLeague(this TableBand container, int idBand) => container.GetValue(idBand, false)?.IsLeague() ?? false;

    public static int GetMaxLeague(this TableBand container) => container.Max(static band => band.league);

    public static int GetMaxBand(this TableBand container) => container.Max(static band => band.id_band);

    /// <summary>The first step that is a league; 0 without leagues.</summary>
    public static int GetMinBandOfLeague(this TableBand container) => container.FindFirstLeague()?.id_band ?? 0;

    /// <inheritdoc cref="GetMinBandOfLeague"/>
    public static int GetMinCrownOfLeague(this TableBand container) => container.FindFirstLeague()?.crown ?? 0;

    /// <summary>The crowns that the next step takes, more than anybody has on the last one.</summary>
    public static int GetNextBandCrown(this TableBand container, int currentIdBand) =>
        container.GetValue(currentIdBand + 1, false)?.crown ?? int.MaxValue;

    /// <summary>Where a step begins and where the next one does; 0 twice on the last.</summary>
    public static (int From, int To) GetBandCrownRange(this TableBand container, int currentIdBand) =>
        container.GetValue(currentIdBand, false) is { } current && container.GetValue(currentIdBand + 1, false) is { } next
            ? (current.crown, next.crown)
            : (0, 0);

    /// <summary>The step of the ladder that so many crowns reach, or none.</summary>
    public static tc_band? GetBandFromCrown(this TableBand container, int crown) => container.FindBand(crown);

    /// <summary>The number of the arena or league; none for a step that doesn't exist.</summary>
    public static TextSetter.Setter? GetBandTextSetter(this TableFacade tableFacade, int idBand) =>
        tableFacade.GetTable<TableBand>().GetValue(idBand, false) switch
        {
            null => null,
            { league: < 1 } band => setter => setter.SetTextFormat("arena", band.arena),
            var band => setter => setter.SetTextFormat("league", band.league),
        };

    /// <summary>A season's rewards along the crowns, the lowest first. Its own row takes the place of the usual one for the same crowns.</summary>
    public static tc_crown_reward[] GetSeasonRewards(this TableCrownReward container, int season) =>
        [.. container.MergeOfSeason(season, static row => row.season, static row => row.crown)];

    /// <summary>The boss who comes along the road from an arena on; none for those without one of their own.</summary>
    public static tc_mob? GetBossOfArena(this TableFacade tableFacade, int arena) =>
        tableFacade.GetMobsOfArena(arena).FirstOrDefault(static mob => mob.type == (int)MobType.Boss);

    /// <summary>The first of those who come before the bosses from an arena on.</summary>
    public static tc_mob? GetMonsterOfArena(this TableFacade tableFacade, int arena) =>
        tableFacade.GetMobsOfArena(arena).FirstOrDefault(static mob => mob.type is (int)MobType.Normal or (int)MobType.Big);

    private static IEnumerable<tc_mob> GetMobsOfArena(this TableFacade tableFacade, int arena) =>
        arena == 0 ? [] : tableFacade.GetTable<TableMob>().Where(mob => mob.arena == arena);

    private static tc_band? FindFirstLeague(this TableBand container) => container.FirstOrDefault(static band => band.league == 1);
}
