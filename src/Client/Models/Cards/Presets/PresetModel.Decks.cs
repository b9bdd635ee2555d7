namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;

/// <content>The decks: what is in them, what the player changes, and how the server hears of it.</content>
public sealed partial class PresetModel
{
    private readonly List<Preset> cachedPresets = [];
    private readonly ReactiveProperty<int> selectPresetId = new();
    private readonly Subject<Unit> onUpdateDeckData = new();
    private readonly DirtyFlag selectPresetIdDirty = new();
    private readonly DirtyFlag deckDirty = new();
    private readonly DirtyFlag masteryDirty = new();

    /// <summary>A request is under way, or has failed.</summary>
    private readonly DirtyFlag sendRecvDirty = new();

    public ReadOnlyReactiveProperty<int> SelectDeckId => selectPresetId;

    public Observable<Unit> OnUpdateDeck => onUpdateDeckData;

    public CardInfo? TowerCardInfo => Selected is { TowerId: > 0 } preset ? GetCardInfo(preset.TowerId) : null;

    public IReadOnlyList<CardInfo> UnitCardInfos => [.. (Selected?.UnitIds ?? []).Where(static id => id > 0).Select(GetCardInfo)];

    private Preset? Selected => FindPreset(selectPresetId.Value);

    public IReadOnlyCollection<(int Id, int Value)> GetMasteries() =>
        [.. (Selected?.MasteryInfo.GetMasteries() ?? []).Select(static mastery => (mastery.Id, mastery.Point.CurrentValue))];

    public bool IsCardInDeck(int cardId) => Selected is { } preset && (preset.TowerId == cardId || preset.UnitIds.Contains(cardId));

    public IMasteryAccessor? GetMasteryAccessor(int presetId) => FindPreset(presetId)?.MasteryInfo;

    public ICardIdPresetInfo? GetCardIdPreset(int presetId) => FindPreset(presetId);

    public void RequestChangePresetId(int presetId)
    {
        if (selectPresetId.Value == presetId)
            return;

        selectPresetIdDirty.SetDirty();
        selectPresetId.Value = presetId;
    }

    public void RequestChangeDeckUnit(int presetId, int index, int cardId)
    {
        FindPreset(presetId)?.PutUnit(index, cardId);
        deckDirty.SetDirty();
        onUpdateDeckData.OnNext(Unit.Default);
    }

    public void RequestChangeDeckTower(int presetId, int cardId)
    {
        FindPreset(presetId)?.UpdateTowerId(cardId);
        deckDirty.SetDirty();
        onUpdateDeckData.OnNext(Unit.Default);
    }

    public void RequestChangeTowerAndUnits(int presetId, int towerId, IEnumerable<int> unitIds)
    {
        RequestChangeDeckTower(presetId, towerId);
        foreach (var (index, unitId) in unitIds.ToArray().Index())
            RequestChangeDeckUnit(presetId, index, unitId);
    }

    public void RequestChangeMasteries(int presetId, IEnumerable<IMastery>? sourceInfos)
    {
        if (sourceInfos != null)
            FindPreset(presetId)?.MasteryInfo.SetMasteries(sourceInfos, userInfo.MasteryPoint.CurrentValue);
    }

    public async Task RequestSync()
    {
        if (!HttpManager.Instance.IsWorking)
            return; // the page closes because the game begins anew

        DirtyFlag[] changes = [.. new[] { selectPresetIdDirty, deckDirty, masteryDirty, sendRecvDirty }.Where(static flag => flag.IsDirty)];
        if (changes.Length == 0)
            return;

        var presets = cachedPresets
            .Select(preset => (Key: $"p|{preset.PresetId}", Changes: preset.CompareTo(rmPreset.GetValueOrDefault(preset.PresetId))))
            .Where(static preset => preset.Changes.Count > 0)
            .ToDictionary(static preset => preset.Key, static preset => preset.Changes);
        if (presets.Count == 0 && !selectPresetIdDirty.IsDirty)
            return;

        // What the player changes from here on, this request doesn't tell.
        foreach (var change in changes)
            change.ClearDirty();
        sendRecvDirty.SetDirty();
        var request = new RequestPresetSync(selectPresetId.Value, presets);
        var isAnswered = false;
        try
        {
            var isDone = await request.RequestDone();
            isAnswered = request.Code != HttpRequest.NoCode;
            if (isAnswered && !isDone)
                TakeServerDecks();
        }
        finally
        {
            if (isAnswered)
                sendRecvDirty.ClearDirty();
            else
                foreach (var change in changes)
                    change.SetDirty();
        }
    }

    /// <summary>What the server refuses once, it would refuse for ever, and all later changes with it.</summary>
    private void TakeServerDecks()
    {
        ReadPresets();
        selectPresetIdDirty.ClearDirty();
        selectPresetId.Value = rmUser.PresetId.CurrentValue;
    }

    private Preset? FindPreset(int presetId) => cachedPresets.Find(preset => preset.PresetId == presetId);

    private void ReadPresets()
    {
        var hasChanged = false;
        foreach (var (id, schema) in rmPreset.Container)
        {
            var preset = FindPreset(id);
            if (preset is null)
            {
                cachedPresets.Add(preset = new Preset(id, tableFacade, masteryDirty));
                hasChanged = true;
            }

            hasChanged |= preset.UpdateTowerId(schema.GetTowerId());
            hasChanged |= preset.UpdateUnitIds(schema.GetDeckUnitIds());
            preset.UpdateMasteryPoint([.. schema.Masteries.GetMasteryPoints()]);
        }

        // The choice among the decks is no part of this record.
        deckDirty.ClearDirty();
        masteryDirty.ClearDirty();
        if (hasChanged)
            onUpdateDeckData.OnNext(Unit.Default);
    }
}
