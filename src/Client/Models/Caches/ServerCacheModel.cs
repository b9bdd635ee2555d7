namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Sends what changed to the server.</summary>
public interface IServerCacheSaveRequest
{
    void Request();
}

/// <summary>
/// What the client remembers for its player from one run to the next: what they have seen, confirmed and chosen. The server keeps a copy for
/// their other devices and never looks into it.
/// </summary>
public sealed class ServerCacheModel : ModelBase, IServerCacheSaveRequest
{
    private readonly UserFolder userFolder;
    private readonly ReactiveProperty<bool> onLoadedFromServer = new();
    private readonly Subject<Unit> onRequestSaveToServer = new();

    /// <summary>Empty until the server has told what it has.</summary>
    private IServerCacheData[] cacheDataList = [];

    public ServerCacheModel(ServerResponseMap responseMap, UserFolder userFolder)
    {
        this.userFolder = userFolder;
        responseMap
            .OnInitComplete.Where(static isComplete => isComplete)
            .Take(1)
            .Subscribe(_ => Init(responseMap.Get<RMUser>().UserId, responseMap.Get<RMServerCacheList>()))
            .AddToModel(this);

        // One after the other: each sends what is left to send when its turn comes.
        onRequestSaveToServer.SubscribeAwait(async (_, _) => await SaveToServer(), AwaitOperation.Sequential).AddToModel(this);
    }

    /// <summary>Whether there is something to read yet.</summary>
    public ReadOnlyReactiveProperty<bool> OnLoadedFromServer => onLoadedFromServer;

    public IdCollectionSererCache ExistingCardIds { get; } = new(EServerCacheType.ExistingCardIds);
    public IdCollectionSererCache ExistingBattleSkinIds { get; } = new(EServerCacheType.ExistingBattleSkinIds);
    public IdCollectionSererCache ExistingEmoticonIds { get; } = new(EServerCacheType.ExistingEmoticonIds);
    public IdCollectionSererCache NewlyUpdatedCardIds { get; } = new(EServerCacheType.NewlyUpdatedCardIds);
    public IdCollectionSererCache NewlyAcquiredCardIds { get; } = new(EServerCacheType.NewlyAcquiredCardIds);
    public IdCollectionSererCache NewlyUpdatedBattleSkinIds { get; } = new(EServerCacheType.NewlyUpdatedBattleSkinIds);
    public IdCollectionSererCache NewlyAcquiredBattleSkinIds { get; } = new(EServerCacheType.NewlyAcquiredBattleSkinIds);
    public IdCollectionSererCache NewlyUpdatedEmoticonIds { get; } = new(EServerCacheType.NewlyUpdatedEmoticonIds);
    public IdCollectionSererCache NewlyAcquiredEmoticonIds { get; } = new(EServerCacheType.NewlyAcquiredEmoticonIds);
    public IdCollectionSererCache ReadChallengeIds { get; } = new(EServerCacheType.ReadChallengeIds);
    public ClanStatusInfoServerCacheData ClanStatus { get; } = new();
    public GameOptionServerCacheData GameOption { get; } = new();
    public InAppReviewCache InAppInAppReview { get; } = new();
    public ShownSeasonOpenCache ShownSeasonOpen { get; } = new();
    public ContentOpenServerCacheData ContentOpen { get; } = new();
    public IdCollectionSererCache NewlyInviteUserIds { get; } = new(EServerCacheType.NewlyInviteUserIds);
    public IdCollectionSererCache NewlyFriendUserIds { get; } = new(EServerCacheType.NewlyFriendUserIds);
    public IdCollectionSererCache ReadInviteUserIds { get; } = new(EServerCacheType.ReadInviteUserIds);
    public IdCollectionSererCache ReadFriendUserIds { get; } = new(EServerCacheType.ReadFriendUserIds);
    public ShownScheduledShopProductCache ShownScheduledShopProducts { get; } = new();
    public IdCollectionSererCache WeeklyTimestamps { get; } = new(EServerCacheType.WeeklyOpenTimestamps);
    public MailBoxServerCacheModel MailBox { get; } = new();
    public ReleaseNoteCache ReleaseNote { get; } = new();
    public IdCollectionSererCache AccusedBattleIds { get; } = new(EServerCacheType.AccusedBattleIds);
    public IdCollectionSererCache FavoriteFriendIds { get; } = new(EServerCacheType.FavoriteFriendIds);
    public OnyxShopServerCache OnyxShop { get; } = new();
    public BloodGemShopServerCache BloodGemShop { get; } = new();
    public RaidServerCacheModel Raid { get; } = new();
    public IdCollectionSererCache EventPurchaseIds { get; } = new(EServerCacheType.EventPurchase);
    public IdCollectionSererCache NewlyAcquiredRuneIds { get; } = new(EServerCacheType.NewlyAcquiredRuneIds);
    public TrainingDeckServerCacheData TrainingDeck { get; } = new();

    /// <summary>Windows that close because the game ends or begins anew ask too late.</summary>
    public void Request()
    {
        if (!isDisposed && HttpManager.Instance.IsWorking)
            onRequestSaveToServer.OnNext(Unit.Default);
    }

    protected override void OnDispose()
    {
        onRequestSaveToServer.Dispose();
        onLoadedFromServer.Dispose();
    }

    private void Init(int userId, RMServerCacheList serverList)
    {
        cacheDataList =
        [
            ExistingCardIds,
            ExistingBattleSkinIds,
            ExistingEmoticonIds,
            NewlyUpdatedCardIds,
            NewlyAcquiredCardIds,
            NewlyUpdatedBattleSkinIds,
            NewlyAcquiredBattleSkinIds,
            NewlyUpdatedEmoticonIds,
            NewlyAcquiredEmoticonIds,
            ReadChallengeIds,
            ClanStatus,
            GameOption,
            InAppInAppReview,
            ShownSeasonOpen,
            ContentOpen,
            NewlyInviteUserIds,
            NewlyFriendUserIds,
            ReadInviteUserIds,
            ReadFriendUserIds,
            ShownScheduledShopProducts,
            WeeklyTimestamps,
            MailBox,
            ReleaseNote,
            AccusedBattleIds,
            FavoriteFriendIds,
            OnyxShop,
            BloodGemShop,
            Raid,
            EventPurchaseIds,
            NewlyAcquiredRuneIds,
            TrainingDeck,
        ];
        foreach (var cache in cacheDataList)
            cache.Init(userFolder, userId, serverList);
        onLoadedFromServer.Value = true;
    }

    private async Task SaveToServer()
    {
        try
        {
            (IServerCacheData Cache, int Version)[] changed =
            [
                .. cacheDataList.Where(static cache => cache.ServerVersion < cache.Version).Select(static cache => (cache, cache.Version)),
            ];
            if (changed.Length == 0)
            {
                Log.Info("Save ServerCacheModel - skipped. no changed data.");
                return;
            }

            var texts = changed.Select(static c => KeyValuePair.Create(c.Cache.Type.ToString(), c.Cache.ToJsonString()));
            if (!await new RequestServerCacheSet(texts).InBackground().RequestDone())
                return;

            foreach (var (cache, version) in changed)
                cache.MarkAsSynced(version);
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }
    }
}
