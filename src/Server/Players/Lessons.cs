namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>
/// Features once had no lessons, and players were marked as if they had taken all of them. They still get those about what they haven't met
/// since.
/// </summary>
internal static class Lessons
{
    public static void Reopen(Player player, TableMap tables)
    {
        if (player.Notes.HasLessons)
            return;

        player.Notes.HasLessons = true;
        if (!player.Decks.Values.Any(static deck => deck.HasMasteries))
            Forget(EContentKey.tutorial_mastery);
        if (!player.Seasons.Values.Any(static season => season.TierFree > 0))
            Forget(EContentKey.tutorial_dorozpass);
        if (tables.band.GetValue(player.ThisSeason.BandId, false) is not { league: > 0 })
            Forget(EContentKey.tutorial_league);

        void Forget(EContentKey lesson) => player.Lessons.Drop(new LessonRecord { ContentKey = $"{lesson}" });
    }
}
