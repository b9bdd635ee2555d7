namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IAttributePresenterModel"/>
public sealed class AttributePresenterModel : IAttributePresenterModel, IDisposable
{
    private readonly ReactiveProperty<long> value = new();
    private readonly ReactiveProperty<long> nextLevelValue = new();
    private readonly CompositeDisposable runeLevels = [];
    private tc_card_attr? row;
    private AttributeValueUpdater? updater;
    private bool isMaxLevelShown;

    /// <summary>None where the card is shown without any.</summary>
    private IRuneModel[]? runeModels;

    public int AttributeId { get; private set; }

    public string Icon => row?.rid_icon ?? "";

    public string AttributeName => row?.sid_name ?? "";

    public EAttributeType AttributeType { get; private set; }

    public bool IsChangedAsCardLevelUp => row is { lv_type: not 0 };

    public bool IsChangedAsPowerUp => row is { power_type: not 0 };

    public bool IsChangedAsStarUp => row is { star_type: not 0 };

    public int CardId { get; private set; }

    public int CardLevel { get; private set; }

    public int CardMaxLevel { get; private set; }

    public int CardGrade { get; private set; }

    public ReadOnlyReactiveProperty<long> Value => value;

    public ReadOnlyReactiveProperty<long> NextLevelValue => nextLevelValue;

    public int Extra1 =>
        row is null ? 0
        : AttributeType == EAttributeType.atk_dmg_up ? ConstTableHelper.ApplyRunes(row.x1, row.type, Runes)
        : row.x1;

    public int Extra2 => row?.x2 ?? 0;

    public int Extra3 => row?.x3 ?? 0;

    private IReadOnlyList<(int IdRune, int Lv)>? Runes =>
        runeModels is null ? null : [.. runeModels.Select(static rune => (rune.RuneId, GetPlayedLevel(rune)))];

    /// <summary>Battles play a lent level if it is higher.</summary>
    private static int GetPlayedLevel(IRuneModel rune) =>
        rune.OwnedCard.CurrentValue ? int.Max(rune.Level.Value, rune.BoosterLevel.CurrentValue) : rune.Level.Value;

    public void Setup(
        int cardId,
        int cardGrade,
        int cardLevel,
        int cardMaxLevel,
        TableCardAttr tableCardAttr,
        int attrId,
        IEnumerable<IRuneModel>? runeModels
    )
    {
        (CardId, CardGrade, CardMaxLevel, AttributeId) = (cardId, cardGrade, cardMaxLevel, attrId);
        row = tableCardAttr.GetValue(attrId, false);
        if (row is null)
        {
            Log.Error($"Not found tc_card_attr ({attrId}).");
            return;
        }

        AttributeType = Enum.TryParse<EAttributeType>(row.type, out var type) ? type : EAttributeType.dummy;
        updater = AttributeValueUpdater.Create(AttributeType, row, tableCardAttr);
        this.runeModels = runeModels?.ToArray();
        CardLevel = cardLevel;
        foreach (var rune in this.runeModels ?? [])
            rune.Level.Merge(rune.BoosterLevel).Skip(2).Subscribe(_ => UpdateValue(CardLevel)).AddTo(runeLevels);
        UpdateValue(cardLevel);
    }

    public void UpdateValue(int cardLevel)
    {
        CardLevel = cardLevel;
        updater?.UpdateValue(value, nextLevelValue, CardGrade, cardLevel, Runes);
    }

    public void UpdateValueByToggleMaxLevel(bool on)
    {
        if (isMaxLevelShown == on)
            return;

        isMaxLevelShown = on;
        if (on)
            updater?.UpdateValue(value, nextLevelValue, CardGrade, CardMaxLevel, Runes);
        else
            UpdateValue(CardLevel);
    }

    public long GetValue(int powerLevel, int starLevel) =>
        updater?.GetValue(CardGrade, isMaxLevelShown ? CardMaxLevel : CardLevel, powerLevel, starLevel, Runes) ?? 0;

    public void Reset()
    {
        runeLevels.Clear();
        (updater, isMaxLevelShown) = (null, false);
    }

    public void Dispose()
    {
        Reset();
        runeLevels.Dispose();
        value.Dispose();
        nextLevelValue.Dispose();
    }
}
