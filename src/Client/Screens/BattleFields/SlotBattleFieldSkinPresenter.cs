namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// A skin of the battlefield. Shown with its id, whether it is only there to be looked at, whether the player has it and uses it, and who hears
/// of taps.
/// </summary>
[ResourceKey("Slot_Battle_Field")]
public sealed class SlotBattleFieldSkinPresenter : Presenter<int, bool, bool, bool, Action<int>?>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly BattleSkinPicture skinImage = null!;

    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly GrayScaleController slotViewer = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    /// <summary>Marks skins that the player doesn't have.</summary>
    [Part]
    private readonly SceneObject lockObject = null!;

    /// <summary>Marks the one in use.</summary>
    [Part]
    private readonly SceneObject checkObject = null!;

    public int SkinId { get; private set; }

    public void SetUse(bool isUsed) => checkObject.SetActive(isUsed);

    public void SetOwn(bool isOwned)
    {
        lockObject.SetActive(!isOwned);
        slotViewer.SetGrayScale(!isOwned);
    }

    protected override void OnSetup(int skinId, bool infoOnly, bool isOwned, bool isUsed, Action<int>? onSelected)
    {
        if (tableFacade.GetTable<TableBattleSkin>().GetValue(skinId, false) is not { } row)
        {
            Log.Error($"-76225|Not found tc_battle_skin ({skinId})");
            return;
        }

        SkinId = skinId;
        SetOwn(infoOnly || isOwned);
        SetUse(!infoOnly && isUsed);
        skinImage.Show(row);
        nameText.SetText(row.sid_name);
        slotButton.OnClick.Subscribe(_ => onSelected?.Invoke(skinId)).DisposeOnHide(this);
    }
}
