namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IRuneManager"/>
/// <remarks>There are none before the player's cards are there.</remarks>
public sealed class RuneManager : ModelBase, IRuneManager
{
    private static readonly ERuneType[] Places = [ERuneType.Type1, ERuneType.Type2, ERuneType.Type3, ERuneType.Type4];

    private readonly RMRune rmRune;
    private readonly ServerCacheModel serverCacheModel;
    private readonly List<RuneModel> runeModels = [];
    private readonly Dictionary<int, RuneModel[]> cardRuneMap = [];
    private readonly Dictionary<int, RuneModel> runes = [];
    private readonly List<int> newRuneIds = [];

    public RuneManager(
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        ServerCacheModel serverCacheModel,
        IPresetModel presetModel,
        IGameCoinModel gameCoinModel
    )
    {
        (rmRune, this.serverCacheModel) = (responseMap.Get<RMRune>(), serverCacheModel);
        tableFacade
            .OnReady(rmRune)
            .SelectMany(_ => presetModel.IsInitialized.Where(static isInitialized => isInitialized).Take(1))
            .Subscribe(_ => Build(tableFacade, presetModel, gameCoinModel))
            .AddToModel(this);
    }

    public IReadOnlyReactiveList<int> NewlyAcquiredRuneIds => serverCacheModel.NewlyAcquiredRuneIds.IdList;

    public IReadOnlyList<IRuneModel> GetAllRunes() => runeModels;

    public IReadOnlyList<IRuneModel> GetRunes(int cardId) => cardRuneMap[cardId];

    public IRuneModel? GetRune(int runeId) => runes.GetValueOrDefault(runeId);

    public IRuneModel? GetRune(int cardId, ERuneType runeType) => GetRunes(cardId).FirstOrDefault(rune => rune.RuneType == runeType);

    public void ReadAcquiredRuneId(int runeId) => serverCacheModel.NewlyAcquiredRuneIds.RemoveId(runeId);

    public void AddNewlyAcquiredRuneId(int runeId) => serverCacheModel.NewlyAcquiredRuneIds.AddId(runeId);

    public void ClearNewlyAcquiredRuneIds() => serverCacheModel.NewlyAcquiredRuneIds.ClearIds();

    public bool IsNewRune(int runeId) => newRuneIds.Contains(runeId);

    public bool IsOwnedRune(int runeId) => rmRune.Container.ContainsKey(runeId);

    protected override void OnDispose()
    {
        foreach (var rune in runeModels)
            rune.Dispose();
        runeModels.Clear();
    }

    private void Build(TableFacade tableFacade, IPresetModel presetModel, IGameCoinModel gameCoinModel)
    {
        var (levels, slots) = (tableFacade.GetTable<TableRuneLv>(), tableFacade.GetTable<TableRuneSlot>());
        foreach (var row in tableFacade.GetTable<TableCard>())
        {
            var card = presetModel.GetCardInfo(row.id_card);
            RuneModel[] places = [.. Places.Select(type => new RuneModel(type, card, levels, slots, gameCoinModel, presetModel))];
            runeModels.AddRange(places);
            cardRuneMap.Add(row.id_card, places);
        }

        foreach (var row in tableFacade.GetTable<TableRune>())
        {
            if (cardRuneMap.GetValueOrDefault(row.id_card)?.FirstOrDefault(place => place.RuneType == row.GetRuneType()) is not { } rune)
                continue;

            rune.SetTcRune(row);
            runes[row.id_rune] = rune;
        }

        foreach (var (id, schema) in rmRune.Container)
            Bind(id, schema);
        rmRune.OnPreUpdateFromJson.Subscribe(_ => newRuneIds.Clear()).AddToModel(this);
        rmRune
            .Container.OnAdd.Where(rune => Bind(rune.Key, rune.Value))
            .Subscribe(rune =>
            {
                newRuneIds.Add(rune.Key);
                AddNewlyAcquiredRuneId(rune.Key);
            })
            .AddToModel(this);
    }

    private bool Bind(int runeId, RMRune.RuneResponseSchema schema)
    {
        if (GetRune(runeId) is { } rune)
        {
            rune.BindToResponseModel(schema);
            return true;
        }

        Log.Error($"-76024|Not found rune model ({runeId})");
        return false;
    }
}
