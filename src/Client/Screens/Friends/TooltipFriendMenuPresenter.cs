#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

[ResourceKey("Tooltip_Friend_Slot_Menu")]
public sealed class TooltipFriendMenuPresenter : TooltipPresenter<int, string>
{
    [Part]
    private readonly Button profileButton = null!;

    [Part]
    private readonly Button favoriteOnButton = null!;

    [Part]
    private readonly Button favoriteOffButton = null!;

    [Part]
    private readonly Button pvpButton = null!;

    [Part]
    private readonly Button infButton = null!;

    [Part]
    private readonly Button raceTrackButton = null!;

    [Part]
    private readonly Button deleteButton = null!;

    [Part]
    private readonly Button raidButton = null!;

    [Part]
    private readonly Label raidTokenText = null!;

    [Part]
    private readonly SceneObject raidBarFullRoot = null!;

    [Part]
    private readonly GrayScaleController raidButtonGrayScaleController = null!;

    protected override void OnSetup(int value, string text) => throw new NotImplementedException();
}
