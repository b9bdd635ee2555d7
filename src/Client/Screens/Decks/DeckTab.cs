namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>One of the player's decks. Some come with the season's pass.</summary>
public sealed class DeckTab
{
    [Part]
    private readonly Toggle toggle = null!;

    [Part]
    private readonly SceneObject lockRoot = null!;

    [Part]
    private readonly bool needsPass;

    public Toggle Toggle => toggle;

    /// <summary>Follows the pass while its owner is shown.</summary>
    /// <param name="onLocked">A tap that the pass would have answered.</param>
    public void Open(ISeasonModel seasonModel, PresenterBase owner, Action onLocked)
    {
        if (!needsPass)
            return;

        seasonModel.Pass.Subscribe(this, static (isOpen, tab) => tab.SetOpen(isOpen)).DisposeOnHide(owner);
        toggle.OnTap.Where(_ => toggle is { Interactable: false, IsOn: false }).Subscribe(_ => onLocked()).DisposeOnHide(owner);
    }

    private void SetOpen(bool isOpen)
    {
        toggle.Interactable = isOpen;
        lockRoot.SetActive(!isOpen);
    }
}
