namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <inheritdoc cref="IEmoticonManager"/>
/// <remarks>A new one takes a free place by itself.</remarks>
public sealed class EmoticonManager : ModelBase, IEmoticonManager
{
    private const int RegularType = 0;

    /// <summary>Counts only for those who have it.</summary>
    private const int RareType = 1;
    private const int MaxAttempts = 3;
    private static readonly TimeSpan AttemptBreak = TimeSpan.FromSeconds(1);

    private readonly TableFacade tableFacade;
    private readonly RMUser rmUser;
    private readonly RMEmoticonList rmEmoticonList;
    private readonly ISeasonModel seasonModel;
    private readonly Subject<int> acquired = new();

    public EmoticonManager(TableFacade tableFacade, ServerResponseMap responseMap, ISeasonModel seasonModel)
    {
        (this.tableFacade, this.seasonModel) = (tableFacade, seasonModel);
        (rmUser, rmEmoticonList) = (responseMap.Get<RMUser>(), responseMap.Get<RMEmoticonList>());
        responseMap
            .OnInitComplete.Where(static isComplete => isComplete)
            .Take(1)
            .SelectMany(_ => ObserveAdd())
            .Subscribe(emoticon => acquired.OnNext(emoticon.Key))
            .AddToModel(this);

        // One after the other: each request sends the whole list.
        acquired.SubscribeAwait(async (id, _) => await AutoEquipEmotion(id), AwaitOperation.Sequential).AddToModel(this);
    }

    public bool IsOwned(int id) => rmEmoticonList.Container.ContainsKey(id);

    public bool IsAllOwned() => GetOwnedEmoticonCount() == GetAllEmoticonCount();

    public bool ExistEmptySlot() => rmUser.Emoticons.Count < EmoticonRules.MostEquipped;

    public Observable<Unit> ObserveResetEquipEmoticon() => rmUser.Emoticons.OnReset;

    public Observable<ListAdd<int>> ObserveAddEquipEmoticon() => rmUser.Emoticons.OnAdd;

    public Observable<ListReplace<int>> ObserveUpdateEquipEmoticon() => rmUser.Emoticons.OnReplace;

    public Observable<ListRemove<int>> ObserveRemoveEquipEmoticon() => rmUser.Emoticons.OnRemove;

    public Observable<DictionaryAdd<int, EmoticonInfo>> ObserveAdd() => rmEmoticonList.Container.OnAdd;

    public IReadOnlyReactiveList<int> GetEquipEmoticonIds() => rmUser.Emoticons;

    public IEnumerable<int> GetOwnedEmoticonIds() => rmEmoticonList.Container.Keys;

    public IEnumerable<int> GetOwnedEmoticonIdsWithoutEquip() => GetOwnedEmoticonIds().Where(id => !rmUser.Emoticons.Contains(id));

    public IEnumerable<int> GetNotOwnedEmoticonIds() =>
        tableFacade
            .GetTable<TableEmote>()
            .Where(row => row.type == RegularType && row.season <= seasonModel.SeasonId.CurrentValue && !IsOwned(row.id_emote))
            .Select(static row => row.id_emote);

    public int GetOwnedEmoticonCount() => rmEmoticonList.Container.Count;

    public int GetEquipEmoticonCount() => rmUser.Emoticons.Count;

    public int GetAllEmoticonCount() =>
        tableFacade.GetTable<TableEmote>().Count(row => row.type == RegularType || row.type == RareType && IsOwned(row.id_emote));

    protected override void OnDispose() => acquired.Dispose();

    private async Task AutoEquipEmotion(int emoticonId)
    {
        for (var attempt = 0; attempt < MaxAttempts && this.MayAsk(); attempt++)
        {
            if (!ExistEmptySlot() || rmUser.Emoticons.Contains(emoticonId))
                return;
            if (!await new RequestSyncEmoticon([.. rmUser.Emoticons, emoticonId]).InBackground().RequestDone())
                await Task.Delay(AttemptBreak, Stage.Current.TimeProvider);
        }
    }
}
