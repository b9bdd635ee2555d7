namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IClanMessageModel"/>
/// <remarks>Messages of the last days are kept on this device, so that only what is missing has to be fetched.</remarks>
public sealed class ClanChatModel : ModelBase, IClanMessageModel
{
    private static readonly TimeSpan SaveDelay = TimeSpan.FromMinutes(5);

    /// <summary>Before what failed without a word is asked for again.</summary>
    internal static readonly TimeSpan PauseAfterFailure = TimeSpan.FromSeconds(10);

    private readonly RMUser user;
    private readonly ITimeModel timeModel;
    private readonly UserFolder userFolder;
    private readonly RMClanMessageList messages;
    private readonly Subject<Unit> onClanMessageLoaded = new();

    /// <summary>None without a clan.</summary>
    private CacheFileReference? cacheFileReference;
    private int lastWriteMessageId;
    private readonly SerialDisposable nextTry = new();

    public ClanChatModel(
        ServerResponseMap responseMap,
        IChatSocketConnection chatSocketConnection,
        IUserClanModel userClanModel,
        ITimeModel timeModel,
        UserFolder userFolder
    )
    {
        (user, messages) = (responseMap.Get<RMUser>(), responseMap.Get<RMClanMessageList>());
        (this.timeModel, this.userFolder) = (timeModel, userFolder);
        userClanModel.ClanId.Subscribe(Enter).AddToModel(this);
        userClanModel
            .ClanId.CombineLatest(chatSocketConnection.ConnectedToClanRoom, static (clanId, room) => clanId != 0 && clanId == room)
            .DistinctUntilChanged()
            .Where(static isThere => isThere)
            .Subscribe(_ => ReadBoard().FireAndForget())
            .AddToModel(this);
        Observable
            .Timer(SaveDelay)
            .Where(_ => cacheFileReference != null && chatSocketConnection.Connected.CurrentValue)
            .Where(_ => messages.GetMaxMessageId() != lastWriteMessageId)
            .Subscribe(_ => WriteToCache())
            .AddToModel(this);
        foreach (var message in messages)
            RefineBattleMessage(message);
        messages.Container.OnAdd.Subscribe(added => RefineBattleMessage(added.Value)).AddToModel(this);
        onClanMessageLoaded.AddToModel(this);
        nextTry.AddToModel(this);
    }

    public IReadOnlyReactiveDictionary<int, ClanMessage> ClanMessages => messages.Container;

    public ReadOnlyReactiveProperty<int> MaxMessageId => messages.MaxId;

    public Observable<Unit> OnClanMessageChanged => messages.OnSyncComplete;

    public Observable<Unit> OnClanMessageLoaded => onClanMessageLoaded;

    public Task<bool> RequestWriteMessage(string message) => new RequestClanWriteBoard(message).RequestDone();

    public void RequestWriteMessageEmote(int emoteId) => new RequestClanWriteBoardEmote(emoteId).Request().FireAndForget();

    /// <summary>The ids between those that are there.</summary>
    private static IEnumerable<int> FindMissing(IEnumerable<int> ids)
    {
        int[] sorted = [.. ids.Where(static id => id >= 1).Order()];
        return sorted.Zip(sorted.Skip(1)).SelectMany(static pair => Enumerable.Range(pair.First + 1, pair.Second - pair.First - 1));
    }

    private static bool IsEnd(ClanMessage message) => message.MessageType is EClanMessageType.BattleEnd or EClanMessageType.BattleTerminate;

    private static int GetBattleId(ClanMessage message) => message.ClanChatBattleMetaInfo?.BattleId ?? 0;

    /// <summary>The board is that of one clan. The file of another one goes.</summary>
    private void Enter(int clanId)
    {
        messages.SetCanInsert(clanId > 0 ? id => id == clanId : null);
        messages.ClearAll();
        nextTry.Disposable = null;
        cacheFileReference?.Delete();
        cacheFileReference = clanId > 0 ? new CacheFileReference(userFolder.Path, user.UserId, $"clan_message_{clanId}") : null;
        ReadFromCache();
    }

    /// <summary>A file that can't be read counts as missing: the server has it all.</summary>
    private void ReadFromCache()
    {
        try
        {
            if (cacheFileReference?.Read() is { Length: > 0 } text)
                messages.AddInfos(VornJsonMapper.ToObject(text));
        }
        catch (Exception e)
        {
            Log.Error($"The kept messages of the clan can't be read: {e.Message}");
        }
    }

    private async Task ReadBoard()
    {
        if (!this.MayAsk())
            return;

        var isRead = await new RequestClanReadBoard(messages.GetMaxMessageId(), FindMissing(messages.Container.Keys))
            .InBackground()
            .RequestDone();
        if (isDisposed || cacheFileReference is null)
            return; // the player has left the clan meanwhile

        nextTry.Disposable = isRead ? null : Observable.Timer(PauseAfterFailure).Subscribe(_ => ReadBoard().FireAndForget());
        if (!isRead)
            return;

        onClanMessageLoaded.OnNext(Unit.Default);
        WriteToCache();
    }

    private void WriteToCache()
    {
        if (cacheFileReference is null)
        {
            Log.Warning("-76141|ClanChatModel - WriteToCache - not yet create cacheFileReference");
            return;
        }

        var oldest = timeModel.GetServerUnixTimestamp() - ClanUtility.ClanBoardCachingTime;
        var kept = new JsonData(JsonType.Array);
        foreach (var message in messages.Where(message => message.WriteTime > oldest))
            kept.Add(message.OriginalJsonData);
        cacheFileReference.Write(kept.ToJson());
        lastWriteMessageId = messages.GetMaxMessageId();
    }

    /// <summary>Nobody wants to read that a battle has begun which is over.</summary>
    private void RefineBattleMessage(ClanMessage message)
    {
        if (message.MessageType == EClanMessageType.BattleStart)
            message.Invisible |= messages.Any(other => IsEnd(other) && GetBattleId(other) == GetBattleId(message));
        else if (IsEnd(message))
            messages
                .FirstOrDefault(other => other.MessageType == EClanMessageType.BattleStart && GetBattleId(other) == GetBattleId(message))
                ?.Invisible = true;
    }
}
