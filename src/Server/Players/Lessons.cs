namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>
/// Features once had no lessons, and players were marked as if they had taken all of them. They still get those about what they haven't met
/// since.
/// </summary>
internal static class Lessons
{
    private const string Checked = "lessons";

    public static void Reopen(Player player, TableMap tables)
    {
        if (player.Notes[Checked] > 0)
            return;

        player.Notes[Checked] = 1;
        var records = player.Records;
        if (!records.Find("preset")!.Members.Any(static preset => HasMasteries(preset.Value!)))
            Forget(EContentKey.tutorial_mastery);
        if (!records.Find("season")!.Members.Any(static season => season.Value!.GetInt("tier_free") > 0))
            Forget(EContentKey.tutorial_dorozpass);
        if (tables.band.GetValue(records[$"season.p|{player.Season}.id_band"], false) is not { league: > 0 })
            Forget(EContentKey.tutorial_league);

        void Forget(EContentKey lesson) => records.Drop("list_content", new JsonData { ["content_key"] = $"{lesson}" });
    }

    private static bool HasMasteries(JsonData preset) =>
        preset.Members.Any(static member => member.Key[0] == 'm' && member.Value is { IsInt: true } points && points.GetInt() > 0);
}
