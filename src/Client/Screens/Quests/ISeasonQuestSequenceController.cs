namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;

/// <summary>The window of the season's quests, as its rows see it.</summary>
public interface ISeasonQuestSequenceController
{
    /// <summary>Rows hold still while something is shown step by step.</summary>
    ReadOnlyReactiveProperty<bool> SequenceLock { get; }

    /// <summary>Until the result is disposed.</summary>
    IDisposable RequestSequenceLock();

    void RequestHide();

    Task ScrollToDefaultTier(bool immediately);
}
