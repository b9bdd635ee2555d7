namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <summary>The lines of the card that a window tells about, and the levels at which they are shown.</summary>
public sealed class AttributePresenterModelManager(TableFacade tableFacade) : IDisposable
{
    private readonly TableCard tableCard = tableFacade.GetTable<TableCard>();
    private readonly TableCardLv tableCardLv = tableFacade.GetTable<TableCardLv>();
    private readonly TableCardAttr tableCardAttr = tableFacade.GetTable<TableCardAttr>();
    private readonly List<AttributePresenterModel> models = [];
    private readonly List<AttributePresenterModel> skillModels = [];
    private readonly Stack<AttributePresenterModel> pool = [];
    private readonly ReactiveProperty<int> cardLevel = new();
    private readonly ReactiveProperty<int> powerLevel = new();
    private readonly ReactiveProperty<int> starLevel = new();
    private readonly ReactiveProperty<bool> toggleCardMaxLevel = new();

    public ReadOnlyReactiveProperty<int> CardLevel => cardLevel;

    public ReadOnlyReactiveProperty<int> PowerLevel => powerLevel;

    public ReadOnlyReactiveProperty<int> StarLevel => starLevel;

    public ReadOnlyReactiveProperty<bool> ToggleCardMaxLevel => toggleCardMaxLevel;

    /// <summary>Adds the lines of a card to those that are there since the last <see cref="Reset"/>.</summary>
    public IReadOnlyList<IAttributePresenterModel> GetModels(int cardId, int cardLevel, IEnumerable<IRuneModel>? runes) =>
        AddModels(models, static card => card.card_attr_ui, cardId, cardLevel, runes);

    /// <summary>The same for what the card does when it is used as a skill.</summary>
    public IReadOnlyList<IAttributePresenterModel> GetSkillModels(int cardId, int cardLevel, IEnumerable<IRuneModel>? runes) =>
        AddModels(skillModels, static card => card.card_attr_skill_ui, cardId, cardLevel, runes);

    /// <summary>Skills stay on the level on which they were asked for.</summary>
    public void UpdateByCardLevel(int level)
    {
        foreach (var model in models)
            model.UpdateValue(level);
        cardLevel.Value = level;
    }

    public void UpdateByPower(int level) => powerLevel.Value = level;

    public void UpdateByStar(int level) => starLevel.Value = level;

    public void UpdateByMaxLevel(bool on)
    {
        foreach (var model in models.Concat(skillModels))
            model.UpdateValueByToggleMaxLevel(on);
        toggleCardMaxLevel.Value = on;
    }

    /// <summary>Before another card is shown.</summary>
    public void Reset()
    {
        TakeBack();
        (powerLevel.Value, starLevel.Value, toggleCardMaxLevel.Value) = (0, 0, false);
    }

    public void Dispose()
    {
        TakeBack();
        while (pool.TryPop(out var model))
            model.Dispose();
        cardLevel.Dispose();
        powerLevel.Dispose();
        starLevel.Dispose();
        toggleCardMaxLevel.Dispose();
    }

    private static int ReadId(string text)
    {
        if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id))
            return id;

        Log.Error($"-76114|Failed converting string to int ({text}).");
        return 0;
    }

    private List<AttributePresenterModel> AddModels(
        List<AttributePresenterModel> list,
        Func<tc_card, string?> getAttributes,
        int cardId,
        int level,
        IEnumerable<IRuneModel>? runes
    )
    {
        cardLevel.Value = level;
        if (tableCard.GetValue(cardId, false) is not { } card)
        {
            Log.Error($"Not found tc_card ({cardId}).");
            return [];
        }

        var grade = (int)card.GetCardGrade();
        var maxLevel = tableCardLv.GetCardMaxLevel(grade);
        foreach (var id in (getAttributes(card) ?? "").Split(';').Select(ReadId).Where(static id => id != 0))
        {
            if (!pool.TryPop(out var model))
                model = new AttributePresenterModel();
            model.Setup(cardId, grade, level, maxLevel, tableCardAttr, id, runes);
            list.Add(model);
        }

        return list;
    }

    private void TakeBack()
    {
        foreach (var model in models.Concat(skillModels))
        {
            model.Reset();
            pool.Push(model);
        }

        models.Clear();
        skillModels.Clear();
    }
}
