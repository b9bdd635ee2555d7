namespace Vorn.Tiel.Server;

using System;
using Vorn.Tiel.Rules;

/// <content>Clocks that change: the player's, and that of the machine.</content>
internal sealed partial class Calendar
{
    /// <summary>
    /// A day lasts as long as it did when it began, also when the clocks change or the player travels, and nobody comes into the next one by
    /// setting their clock again and again. As days also begin while the player says nothing, what they said last is remembered.
    /// </summary>
    private void FollowClock(int? timeZoneOffset)
    {
        if (timeZoneOffset - player.User.TimeZoneOffsetSecond is { } lead && lead != player.Notes.ClockLead)
            player.Notes.ClockLead = lead;
        if (player.Notes.ClockLead == 0 || now < player.Quest.UpdateQuestTimeU + Day || now < player.Notes.MoveTime + Week)
            return;

        player.User.TimeZoneOffsetSecond += player.Notes.ClockLead;
        (player.Notes.ClockLead, player.Notes.MoveTime) = (0, now);
    }

    /// <summary>
    /// The machine's clock was ahead once, and what was done then lies in the future: nobody waits for that. Nothing is forgotten, for it may
    /// as well be that the clock is behind now.
    /// </summary>
    private void TurnBack()
    {
        var lead = player.Notes.GlobalDay - GlobalDay;
        if (lead <= 0)
            return;

        RecordView[] records =
        [
            player.LastTimestamp,
            player.VBox,
            player.SeasonAttendance,
            player.Attendance,
            player.Quest,
            player.ShopDaily,
            .. player.ShopOffers.Values,
        ];
        foreach (var record in records)
            record.TurnBack(now, lead);
        player.Notes.MoveTime = Math.Min(player.Notes.MoveTime, now);
        if (player.Notes.ClanRaceTaken > now)
            player.Notes.ClanRaceTaken = 0;
        if (server.Clans.Find(player.User.ClanId)?.FindMember(player.Id) is { } member)
            member.ClanRegisterTime = Math.Min(member.ClanRegisterTime, now);
    }

    /// <summary>A season that the player has seen goes on as they have left it.</summary>
    private void ReturnToSeason(int crown)
    {
        var season = player.ThisSeason;
        season.Crown = Math.Max(season.Crown, Math.Min(crown, GetLeague(tables)));
        season.CrownHighest = Math.Max(season.Crown, season.CrownHighest);
        season.BandId = tables.band.FindBand(season.Crown)!.id_band;
    }
}
