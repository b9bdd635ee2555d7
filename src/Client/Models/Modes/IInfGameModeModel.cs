namespace Vorn.Tiel.Model;

using R3;
using Vorn.Table;

/// <summary>Whether the infinite mode can be played hard.</summary>
public interface IInfGameModeModel
{
    /// <summary>The player has been told.</summary>
    ReadOnlyReactiveProperty<bool> ConfirmedInfHardContent { get; }

    ReadOnlyReactiveProperty<bool> IsOpenInfHard { get; }

    int GetRequireUserLevel(TableFacade tableFacade);

    /// <summary>The wave to reach before.</summary>
    int GetRequireNormalWave(TableFacade tableFacade);

    /// <summary>Whether it is closed to everybody.</summary>
    bool IsNotReleasedHardMode { get; }
}
