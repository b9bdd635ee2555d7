namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>What the clan has written since the player last looked. Requests count until they expire, those for battles not at all.</summary>
public sealed class CountUnreadClanMessage(
    INewContentsModel contents,
    IUserClanModel userClanModel,
    IClanMessageModel clanMessageModel,
    IUserInfo userInfo,
    ITimeModel timeModel
)
    : NotiInfo(
        ENotiIconType.GreenNumber,
        new UnreadClanMessages(contents, userClanModel, clanMessageModel, timeModel).Count(
            message => message.MessageType != EClanMessageType.Battle && message.IsNotiForMe(userInfo.UserId),
            static message => !message.UseRequestInfo
        )
    );

/// <summary>Members who want to play in one mode. Whoever shows it makes it.</summary>
public class CountUnreadClanBattleRequestMessage : ModelBase, IHasIntProperty
{
    private readonly GameMode gameMode;

    public CountUnreadClanBattleRequestMessage(
        INewContentsModel contents,
        IUserClanModel userClanModel,
        IClanMessageModel clanMessageModel,
        IUserInfo userInfo,
        ITimeModel timeModel,
        GameMode gameMode
    )
    {
        this.gameMode = gameMode;
        Value = new UnreadClanMessages(contents, userClanModel, clanMessageModel, timeModel)
            .Count(message => IsRequest(message) && message.IsNotiForMe(userInfo.UserId), static _ => false)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
    }

    public ReadOnlyReactiveProperty<int> Value { get; }

    /// <summary>Whether battles of this mode count.</summary>
    protected virtual bool Predicate(GameMode requestGameMode) => requestGameMode == gameMode;

    private bool IsRequest(ClanMessage message) =>
        message is { MessageType: EClanMessageType.Battle, ClanChatRequestMetaInfo: ClanChatBattleRequestMetaInfo request }
        && Predicate(GameModeExtension.ToEnum(request.GameMode ?? ""));
}

/// <summary>The same for all raids.</summary>
public sealed class CountUnreadClanRaidRequestMessage(
    INewContentsModel contents,
    IUserClanModel userClanModel,
    IClanMessageModel clanMessageModel,
    IUserInfo userInfo,
    ITimeModel timeModel
) : CountUnreadClanBattleRequestMessage(contents, userClanModel, clanMessageModel, userInfo, timeModel, GameMode.invalid)
{
    protected override bool Predicate(GameMode requestGameMode) => requestGameMode.HasTag_Raid();
}

/// <summary>The messages after the last one that the player has read.</summary>
file sealed class UnreadClanMessages(
    INewContentsModel contents,
    IUserClanModel userClanModel,
    IClanMessageModel clanMessageModel,
    ITimeModel timeModel
)
{
    /// <param name="isMeant">Whether such messages count at all.</param>
    /// <param name="countsForever">Whether a message counts whatever became of a request.</param>
    public Observable<int> Count(Func<ClanMessage, bool> isMeant, Func<ClanMessage, bool> countsForever) =>
        userClanModel
            .ClanId.CombineLatest(
                contents.LastClanId,
                contents.LastReadMessageId,
                clanMessageModel.OnClanMessageChanged.Now(),
                (clanId, lastClanId, lastReadId, _) =>
                    clanId == 0 ? [] : Find(isMeant, clanId == lastClanId && lastReadId >= 1 ? lastReadId : int.MinValue)
            )
            .Select(messages =>
            {
                // Only requests change by themselves: they expire.
                ClanMessage[] requests = [.. messages.Where(message => !countsForever(message))];
                var count = messages.Length - requests.Length;
                return requests.Length == 0
                    ? Observable.Return(count)
                    : timeModel.CurServerTimeStampObservable.Select(_ =>
                        count + requests.Count(static message => message.ClanRequest.CurrentValue is { IsExpired: false })
                    );
            })
            .Switch();

    private ClanMessage[] Find(Func<ClanMessage, bool> isMeant, int lastReadId) =>
        [.. clanMessageModel.ClanMessages.Where(pair => pair.Key > lastReadId && isMeant(pair.Value)).Select(static pair => pair.Value)];
}
