namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="INewContentsModel"/>
public sealed class NewContentsModel : ModelBase, INewContentsModel
{
    private readonly TableFacade tableFacade;
    private readonly ServerCacheModel cache;

    public NewContentsModel(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        ServerCacheModel serverCacheModel,
        IUserClanModel userClanModel,
        ISeasonModel seasonModel
    )
    {
        (this.tableFacade, cache) = (tableFacade, serverCacheModel);

        // Skins and emoticons come after the cards of the same answer: what is there from the beginning isn't new.
        var (cards, skins, emoticons) = (responseMap.Get<RMCard>(), responseMap.Get<RMBattleSkin>(), responseMap.Get<RMEmoticonList>());
        ServerResponseMapObservable
            .OnInitComplete(cards, skins, emoticons)
            .Subscribe(_ => WatchAcquired(cards, skins, emoticons))
            .AddToModel(this);
        userClanModel
            .IsInitialized.Where(static isInitialized => isInitialized)
            .Take(1)
            .SelectMany(_ => userClanModel.IsInClan)
            .Where(static isInClan => !isInClan)
            .Subscribe(_ => cache.ClanStatus.Clear())
            .AddToModel(this);
        tableFacade
            .OnReady()
            .SelectMany(_ => cache.OnLoadedFromServer)
            .Where(static isLoaded => isLoaded)
            .Take(1)
            .Do(_ => CheckCards())
            .SelectMany(_ => seasonModel.SeasonId)
            .Subscribe(CheckSeason)
            .AddToModel(this);
    }

    public IReadOnlyReactiveList<int> NewlyUpdatedCardIds => cache.NewlyUpdatedCardIds.IdList;

    public IReadOnlyReactiveList<int> NewlyAcquiredCardIds => cache.NewlyAcquiredCardIds.IdList;

    public ReadOnlyReactiveProperty<int> LastClanId => cache.ClanStatus.ClanId;

    public ReadOnlyReactiveProperty<int> LastReadMessageId => cache.ClanStatus.LastReadClanMessageId;

    public IReadOnlyReactiveList<int> NewlyUpdatedBattleSkinIds => cache.NewlyUpdatedBattleSkinIds.IdList;

    public IReadOnlyReactiveList<int> NewlyAcquiredBattleSkinIds => cache.NewlyAcquiredBattleSkinIds.IdList;

    public IReadOnlyReactiveList<int> NewlyUpdatedEmoticonIds => cache.NewlyUpdatedEmoticonIds.IdList;

    public IReadOnlyReactiveList<int> NewlyAcquiredEmoticonIds => cache.NewlyAcquiredEmoticonIds.IdList;

    public void ReadCard(int cardId)
    {
        cache.NewlyAcquiredCardIds.RemoveId(cardId);
        cache.NewlyUpdatedCardIds.RemoveId(cardId);
    }

    public void ReadClanMessage(int clanId, int messageId) => cache.ClanStatus.Set(clanId, messageId);

    public void ReadBattleSkins()
    {
        cache.NewlyAcquiredBattleSkinIds.ClearIds();
        cache.NewlyUpdatedBattleSkinIds.ClearIds();
    }

    public void ReadAcquiredBattleSkin(int battleSkinId) => cache.NewlyAcquiredBattleSkinIds.RemoveId(battleSkinId);

    public void ReadUpdatedBattleSkin(int battleSkinId) => cache.NewlyUpdatedBattleSkinIds.RemoveId(battleSkinId);

    public void ReadEmoticons()
    {
        cache.NewlyAcquiredEmoticonIds.ClearIds();
        cache.NewlyUpdatedEmoticonIds.ClearIds();
    }

    public void ReadAcquiredEmoticon(int emoticonId) => cache.NewlyAcquiredEmoticonIds.RemoveId(emoticonId);

    public void ReadUpdatedEmoticon(int emoticonId) => cache.NewlyUpdatedEmoticonIds.RemoveId(emoticonId);

    /// <summary>Marks what wasn't there at the last check. At the first one of an account everything counts as known.</summary>
    private static void Check(IEnumerable<int> ids, IdCollectionSererCache existing, IdCollectionSererCache updated)
    {
        int[] current = [.. ids.Order()];
        if (existing.ExistInServer == EServerCacheState.NotExistInServer)
            updated.ClearIds();
        else
            updated.AddIds(current.Except(existing.IdList).Except(updated.IdList));
        existing.SetIds(current);
    }

    private void WatchAcquired(RMCard cards, RMBattleSkin skins, RMEmoticonList emoticons)
    {
        cards.Container.OnAdd.Subscribe(card => cache.NewlyAcquiredCardIds.AddId(card.Key)).AddToModel(this);
        skins
            .Container.OnAdd.Where(skin => tableFacade.GetTable<TableBattleSkin>().GetValue(skin.Key, false) is { season: not 0 })
            .Subscribe(skin => cache.NewlyAcquiredBattleSkinIds.AddId(skin.Key))
            .AddToModel(this);
        emoticons
            .Container.OnAdd.Where(emoticon => tableFacade.GetTable<TableEmote>().GetValue(emoticon.Key, false) != null)
            .Subscribe(emoticon => cache.NewlyAcquiredEmoticonIds.AddId(emoticon.Key))
            .AddToModel(this);
    }

    private void CheckCards()
    {
        int[] visible =
        [
            .. tableFacade.GetTable<TableCard>().Where(static card => card.IsVisibleOnDeck()).Select(static card => card.id_card),
        ];
        cache.NewlyUpdatedCardIds.RemoveIds(cache.NewlyUpdatedCardIds.IdList.Except(visible));
        Check(visible, cache.ExistingCardIds, cache.NewlyUpdatedCardIds);
    }

    private void CheckSeason(int season)
    {
        Check(
            tableFacade
                .GetTable<TableBattleSkin>()
                .Where(skin => skin.season == 0 || skin.season == season)
                .Select(static skin => skin.id_battle_skin),
            cache.ExistingBattleSkinIds,
            cache.NewlyUpdatedBattleSkinIds
        );
        Check(
            tableFacade
                .GetTable<TableEmote>()
                .Where(emote => emote.type == 0 && emote.season <= season)
                .Select(static emote => emote.id_emote),
            cache.ExistingEmoticonIds,
            cache.NewlyUpdatedEmoticonIds
        );
    }
}
