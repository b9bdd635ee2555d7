namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>
/// Computer players with names, ranks and clans. They live on a server that has few people, so that nobody is alone there. Whatever they do
/// goes through the same requests as with everybody else.
/// </summary>
internal sealed partial class Residents(GameServer server, TimeProvider time) : IDisposable
{
    /// <summary>One clan after the other moves in, so that the server has time for its players.</summary>
    private static readonly TimeSpan MovingPause = TimeSpan.FromSeconds(0.5);

    /// <summary>So many of those without a clan move in together.</summary>
    private const int AtOnce = 8;

    /// <summary>Of each card that they own.</summary>
    private const int Copies = 50;

    /// <summary>Members of clans ask for nothing rarer than epic cards.</summary>
    private const int HighestGift = 3;

    private readonly CancellationTokenSource closing = new();
    private int lastDay;

    public void Dispose() => closing.Cancel();

    public static bool IsOne(Player player) => player.Notes.IsResident;

    /// <summary>Makes sure once a day that they are there and play in the present season.</summary>
    public void MoveIn(int today)
    {
        if (Interlocked.Exchange(ref lastDay, today) != today)
            _ = MoveInSlowly();
    }

    /// <summary>What somebody is doing, as friends see it. Each of them sleeps for some hours.</summary>
    public UserReportedState GetState(Player resident) =>
        (server.GetTime() / 3600 + resident.Id) % 4 == 0 ? UserReportedState.Offline : UserReportedState.OutGame;

    /// <summary>Who of a clan lives here and has time.</summary>
    public IEnumerable<Player> GetAwake(Clan clan) => clan.Members.Select(member => server.GetPlayer(member.UserId)).Where(IsAwake);

    public bool IsAwake(Player player) => IsOne(player) && GetState(player) == UserReportedState.OutGame;

    private async Task MoveInSlowly()
    {
        var now = server.GetTime();
        var path = Path.Join(AppContext.BaseDirectory, "content", "server", "residents.json");
        var about = VornJsonMapper.ToObject(File.ReadAllText(path))!;
        foreach (var (place, clan) in about["clans"]!.Items.Index())
            await After(MovingPause, () => server.Do(() => Settle(place + 1, clan!))).ConfigureAwait(false);
        foreach (var some in about["alone"]!.Members.Chunk(AtOnce))
            await After(MovingPause, () => server.Do(() => Settle(some))).ConfigureAwait(false);
        foreach (var some in server.Do(() => server.Players.All.Where(IsKnown).ToArray()).Chunk(AtOnce))
            await After(MovingPause, () => server.Do(() => Array.ForEach(some, GoOn))).ConfigureAwait(false);

        bool IsKnown(Player player) => IsOne(player) && player.User.CreateTimeU < now;
    }

    /// <summary>A day has passed for somebody, wherever they are: also in a player's clan, or sent away from one.</summary>
    private void GoOn(Player resident)
    {
        var clan = FindClan(resident);
        var mates = clan?.Members.Select(member => server.GetPlayer(member.UserId)).Where(mate => !IsOne(mate)).ToArray() ?? [];
        if (mates.Length > 0)
            resident.Notes.Crown = Math.Max(resident.Notes.Crown, mates.Max(mate => mate.Crown) * (80 + resident.Id % 31) / 100); // they keep up
        Refresh(resident);
        if (clan is { Settlement: > 0 })
            Thank(clan, resident);
    }

    /// <summary>Those without a clan fill the gaps, so that players meet somebody of their rank at every height.</summary>
    private void Settle(IEnumerable<KeyValuePair<string, JsonData?>> some)
    {
        foreach (var (name, crown) in some)
            if (FindAlone(name) is null)
                Create(name, crown!.GetInt());
    }

    private Player? FindAlone(string name) =>
        server.Players.All.FirstOrDefault(one => IsOne(one) && one.Nick == name && FindClan(one) is null);

    private void Settle(int number, JsonData about)
    {
        if (server.Clans.All.Any(clan => clan.Settlement == number && !clan.IsOver))
            return;

        var (now, names) = (server.GetTime(), about["members"]!.Items.Select(name => name!.GetString()).ToArray());
        var founded = server.Clans.Create(now);
        founded.Settlement = number;
        founded.Info.ClanName = about["name"]!.GetString();
        founded.Info.ClanBanner = about["banner"]!.GetString();
        founded.Info.Country = "";
        founded.Info.ClanMark = about.GetInt("mark");
        founded.Info.JoinMethod = (EClanJoinMethod)about.GetInt("method");
        founded.Info.JoinLimit = about.GetInt("limit");
        foreach (var (place, name) in names.Index())
        {
            var resident = FindAlone(name) ?? Create(name, about.GetInt("crown") * (2 * names.Length - place) / (2 * names.Length));
            founded.Admit(resident.Id, GetGrade(place), now - Calendar.Day * (names.Length - place));
            resident.Enter(founded);
            Thank(founded, resident);
        }
    }

    private static EClanMemberGrade GetGrade(int place) =>
        place switch
        {
            0 => EClanMemberGrade.Master,
            1 => EClanMemberGrade.SubMaster,
            2 or 3 => EClanMemberGrade.Elder,
            _ => EClanMemberGrade.Normal,
        };

    /// <summary>About what players have who come as far: cards rise fast in the first month, and slowly after it.</summary>
    private static int GetCardLevel(int crown)
    {
        var rank = Math.Log(1 + crown);
        return (int)Math.Round(Math.Clamp(Math.Min(3.15 * rank - 11.9, 1.55 * rank - 0.8), 1, 15));
    }

    private Player Create(string name, int crown)
    {
        var (resident, tables) = (server.Players.Create(), server.Content.Map);
        var level = GetCardLevel(crown);
        resident.Notes.IsResident = true;
        resident.Notes.Crown = crown;
        resident.User.Nick = name;
        resident.User.CreateTimeU = server.GetTime();

        var deck = Opponents.CreateDeck(level, level, tables.FindCards(tables.FindArena(crown), 1), tables, new Random(resident.Id));
        foreach (var card in deck.Slots.Prepend(deck.Tower))
            (resident.Cards[card.IdCard].Level, resident.Cards[card.IdCard].Count) = (card.Lv, Copies);
        resident.Decks[1].Tower = deck.Tower.IdCard;
        foreach (var (place, card) in deck.Slots.Index())
            resident.Decks[1].Units[place + 1] = card.IdCard;
        resident.User.FavoriteCardId = deck.Slots[0].IdCard;
        Refresh(resident);
        return resident;
    }

    private void Refresh(Player resident)
    {
        Stock(resident);
        Remember(resident);
        Rank(resident);
    }

    /// <summary>What got them so far, for whoever looks at their profile.</summary>
    private static void Remember(Player resident)
    {
        var (done, crown) = (resident.Notes.Done, resident.Notes.Crown);
        if (done.PvpPlay > 0)
            return;

        done.PvpPlay = crown / 4 + resident.Id % 40;
        done.PvpWin = done.PvpPlay * (54 + resident.Id % 7) / 100;
        done.DonatePoint = crown / 10;
        resident.Best.InfWave = 10 + crown / 200;
    }

    /// <summary>The clan knows as well as their profile what they have given so far.</summary>
    private static void Thank(Clan clan, Player resident)
    {
        if (resident.Notes.Done.DonatePoint - clan.FindMember(resident.Id)!.DonatePoint is > 0 and var more)
            clan.Thank(resident.Id, more);
    }

    /// <summary>Whatever members of their clan ask for, they have some to give, and the level that it takes.</summary>
    private void Stock(Player resident)
    {
        var tables = server.Content.Map;
        var level = GetCardLevel(resident.Notes.Crown);
        resident.User.Level = Math.Min(3 + resident.Notes.Crown / 100, tables.exp.Max(row => row.level)); // from 3 on one may ask the clan for cards
        resident.User.Exp = tables.exp[resident.User.Level].exp;
        foreach (var row in tables.FindCards(int.MaxValue, int.MaxValue).Where(row => row.grade <= HighestGift))
            if (resident.Cards[row.id_card] is var card && card.Count < Copies / 2)
                (card.Level, card.Count) = (
                    Math.Max(card.Level, tables.card_lv.Where(level => level.grade == row.grade).Min(level => level.lv)),
                    Copies
                );

        foreach (var idCard in GetDeck(resident))
            resident.Cards[idCard].Level = Math.Max(resident.Cards[idCard].Level, level);
    }

    /// <summary>The tower first.</summary>
    private static IEnumerable<int> GetDeck(Player resident) =>
        Enumerable.Range(1, DeckRecord.UnitCount).Select(place => resident.Decks[1].Units[place]).Prepend(resident.Decks[1].Tower);

    /// <summary>
    /// Brings somebody to where they are by now. Like everybody, whoever gets into a league begins a season at its foot; they climb fast at first.
    /// </summary>
    private void Rank(Player resident)
    {
        var (tables, now, aim) = (server.Content.Map, server.GetTime(), resident.Notes.Crown);
        new Calendar(server, resident).Refresh();
        var (start, end) = (resident.SeasonSchedule.StartDateLine, resident.SeasonSchedule.NextDateLine);
        var foot = Math.Min(aim, Calendar.GetLeague(tables));
        var crown = foot + (int)((aim - foot) * Math.Sqrt((now - start) / (double)(end - start)));
        if (crown != resident.Crown)
            new Crowns(server, resident).Change(Math.Max(0, crown - resident.Crown));
        resident.Notes.LoginTime = now - resident.Id * 977 % Calendar.Day;
    }

    /// <summary>Does something later, if the server is still there then. What can't be done isn't.</summary>
    private async Task After(TimeSpan delay, Action action)
    {
        await Task.Delay(delay, time, closing.Token).ConfigureAwait(false);
        try
        {
            action();
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"Somebody who lives here couldn't do it.\n{e}");
        }
    }
}
