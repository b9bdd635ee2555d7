namespace Vorn.Tiel.Server;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>A clan: who belongs to it, who wants to, and what was said on its board.</summary>
internal sealed partial class Clan(int id, JsonData state) : IStored
{
    /// <summary>For so long the clan knows what somebody who was away could have taken.</summary>
    public const int KeptSeconds = 26 * ClanRaces.Week;

    private const int MaxMessages = 300;

    public int Id => id;

    public bool IsChanged
    {
        get => Records.IsChanged;
        set => Records.IsChanged = value;
    }

    public string Name => Info.ClanName;

    /// <summary>Nobody is left, and nobody finds it any more.</summary>
    public bool IsOver => Members.Count == 0;

    private Records Records { get; } = new(state);

    /// <inheritdoc cref="Player.Mend"/>
    public bool Mend() => MendRecords();

    public JsonData ToJson() => Records.State;

    public EClanMemberGrade GetGrade(int idUser) => FindMember(idUser)?.MemberGrade ?? EClanMemberGrade.None;

    public ClanMemberRecord? FindMember(int idUser) => Members.FirstOrDefault(member => member.UserId == idUser);

    public void Admit(int idUser, EClanMemberGrade grade, int now)
    {
        Reject(idUser);
        Members.Put(Describe(idUser, EClanMemberState.Normal, grade, now));
    }

    /// <summary>
    /// Whoever leaves as the master hands the clan to the highest of the others. Those who live here come last, and let everybody in:
    /// they answer nobody who asks.
    /// </summary>
    public void Dismiss(int idUser, Func<int, bool> livesHere)
    {
        var wasMaster = GetGrade(idUser) == EClanMemberGrade.Master;
        Members.Drop(new ClanMemberRecord { UserId = idUser });
        if (!wasMaster || Members.MinBy(member => (livesHere(member.UserId), member.MemberGrade, member.ClanRegisterTime)) is not { } heir)
            return;

        heir.MemberGrade = EClanMemberGrade.Master;
        if (livesHere(heir.UserId))
            Info.JoinMethod = EClanJoinMethod.Everybody;
    }

    public void Apply(int idUser, int now) => Applicants.Put(Describe(idUser, EClanMemberState.WaitConfirm, EClanMemberGrade.None, now));

    public void Reject(int idUser) => Applicants.Drop(new ClanMemberRecord { UserId = idUser });

    /// <summary>The member did so much for the others.</summary>
    public void Thank(int idUser, int points)
    {
        if (FindMember(idUser) is { } member)
            member.DonatePoint += points;
        Info.DonatePoint += points;
    }

    /// <summary>Writes on the board. What has long been there makes room.</summary>
    public ClanMessageRecord Write(Player writer, EClanMessageType type, int now, string text = "", JsonData? about = null)
    {
        about ??= new JsonData(JsonType.Object);
        about["has_pass"] = writer.PassSeason > 0 ? 1 : 0;
        var message = new ClanMessageRecord
        {
            MessageId = ++LastMessageId,
            ClanId = id,
            UserId = writer.Id,
            MemberGrade = GetGrade(writer.Id),
            Nick = writer.Nick,
            CardId = writer.User.FavoriteCardId,
            MessageType = type,
            Message = text,
            Meta = about,
            WriteTime = now,
        };
        Messages.Put(message);
        foreach (var old in Messages.SkipLast(MaxMessages))
            Messages.Drop(old);
        return message;
    }

    /// <summary>Asks the members for something. It comes off the list when its time is over.</summary>
    /// <param name="about">What is asked for.</param>
    /// <returns>The request.</returns>
    public ClanRequestRecord Ask(Player asker, EClanMessageType type, int now, int end, ClanRequestRecord about)
    {
        foreach (var old in Requests.Where(request => request.ExpireTime < now - (IsGoldGift(request) ? KeptSeconds : 0)))
            Requests.Drop(old);

        Requests.Put(
            new ClanRequestRecord
            {
                RequestId = ++LastRequestId,
                ClanId = id,
                UserId = asker.Id,
                RequestType = (int)type,
                Nick = asker.Nick,
                SeasonId = asker.Season,
                CardId = about.CardId,
                ChangeCardId = 0,
                RequestCount = about.RequestCount,
                ResponseCount = 0,
                GameMode = about.GameMode,
                RoomId = about.RoomId,
                RequestTime = now,
                ExpireTime = end,
            }
        );
        return Requests[^1];
    }

    public ClanRequestRecord? FindRequest(int serial, EClanMessageType type, int now) =>
        Requests.FirstOrDefault(request => request.RequestId == serial && request.RequestType == (int)type && request.ExpireTime >= now);

    /// <summary>The presents that passes of members have brought to all.</summary>
    public IEnumerable<ClanRequestRecord> GetGoldGifts(int season) =>
        Requests.Where(request => IsGoldGift(request) && request.SeasonId == season);

    private static bool IsGoldGift(ClanRequestRecord request) => (EClanMessageType)request.RequestType == EClanMessageType.SeasonGoldGift;

    private ClanMemberRecord Describe(int idUser, EClanMemberState state, EClanMemberGrade grade, int now) =>
        new()
        {
            UserId = idUser,
            ClanId = id,
            MemberState = state,
            MemberGrade = grade,
            DonatePoint = 0,
            ClanRegisterTime = now,
        };
}
