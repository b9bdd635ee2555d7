namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.Texts;

/// <summary>A deck for one mode, apart from the player's own: what may be in it, and what is shown of it.</summary>
public interface ICardSettingPresenterModel
{
    TextSetter.Setter? TitleSetter { get; }

    TextSetter.Setter? DescSetter { get; }

    /// <summary>None for a window without a tooltip.</summary>
    TextSetter.Setter? TooltipSetter { get; }

    /// <summary>What the button says; without it, it shows its picture.</summary>
    TextSetter.Setter? ConfirmTextSetter { get; }

    bool Cancelable { get; }

    /// <summary>Whether the player can have a deck drawn.</summary>
    bool EnableAutoSetting { get; }

    bool EnableModifyDefaultLevel { get; }

    bool EnableModifyNormalRuneLevel { get; }

    bool EnableModifySpecialRuneLevel { get; }

    /// <summary>Of all cards; none where each has its own.</summary>
    ReadOnlyReactiveProperty<int>? DefaultLevel { get; }

    int NormalRuneLevel { get; }

    int SpecialRuneLevel { get; }

    void RequestModifyDefaultLevel(int level);

    void RequestModifyNormalRuneLevel(int level);

    void RequestModifySpecialRuneLevel(int level);

    IReadOnlyList<CardInfo> AllCards { get; }

    /// <summary>0 for none.</summary>
    int SelectTowerId { get; }

    /// <summary>In the order of their places.</summary>
    IEnumerable<int> SelectUnitIds { get; }

    /// <summary>Cards that the player can neither take out nor put in.</summary>
    IEnumerable<int> ImmutableCardIds { get; }

    /// <summary>Takes what the player has made of it, once.</summary>
    Subject<CardSettingResult> OnResult { get; }

    IMasteryPresenterModel? MasteryPresenterModel { get; }

    /// <summary>The runes that a card has in this mode.</summary>
    IEnumerable<IRuneModel> GetRunes(CardInfo cardInfo);
}

/// <summary>The masteries of a deck as their window shows them.</summary>
public interface IMasteryPresenterModel
{
    /// <summary>None where it doesn't matter.</summary>
    ReadOnlyReactiveProperty<int>? UserExp { get; }

    /// <summary>Points that the deck may spend.</summary>
    ReadOnlyReactiveProperty<int> MaxMasteryPoint { get; }

    IMasteryAccessor? MasteryAccessor { get; }

    TextSetter.Setter? TitleSetter { get; }

    bool IgnoreTutorial { get; }

    /// <summary>Whether lines that the points can't reach are left out.</summary>
    bool ShowOnlyUntilMaxPointLine { get; }

    /// <summary>Saves the changes.</summary>
    void RequestSync();
}
