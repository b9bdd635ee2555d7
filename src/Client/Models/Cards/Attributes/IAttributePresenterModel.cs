namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.Table;

/// <summary>One line of a card's description: what it does, and how much of it.</summary>
public interface IAttributePresenterModel
{
    /// <summary>Row of the table of attributes.</summary>
    int AttributeId { get; }

    string Icon { get; }

    /// <summary>A text id.</summary>
    string AttributeName { get; }

    EAttributeType AttributeType { get; }

    bool IsChangedAsCardLevelUp { get; }

    int CardId { get; }

    int CardLevel { get; }

    ReadOnlyReactiveProperty<long> Value { get; }

    ReadOnlyReactiveProperty<long> NextLevelValue { get; }

    /// <summary>What else the attribute's text needs.</summary>
    int Extra1 { get; }

    /// <inheritdoc cref="Extra1"/>
    int Extra2 { get; }

    /// <inheritdoc cref="Extra1"/>
    int Extra3 { get; }

    void Setup(
        int cardId,
        int cardGrade,
        int cardLevel,
        int cardMaxLevel,
        TableCardAttr tableCardAttr,
        int attrId,
        IEnumerable<IRuneModel>? runeModels
    );

    void UpdateValue(int cardLevel);

    /// <summary>Shows the values of the card's last level, without runes.</summary>
    void UpdateValueByToggleMaxLevel(bool on);

    /// <summary>What the attribute is in a battle, at this power and with so many stars.</summary>
    long GetValue(int powerLevel, int starLevel);

    void Reset();
}
