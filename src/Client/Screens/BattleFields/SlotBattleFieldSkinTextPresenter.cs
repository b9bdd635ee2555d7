namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The same, and where the skin can be had.</summary>
/// <inheritdoc cref="SlotBattleFieldSkinPresenter"/>
[ResourceKey("Slot_Battle_Field_Txt")]
public sealed class SlotBattleFieldSkinTextPresenter : Presenter<int, bool, bool, bool, Action<int>?>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotBattleFieldSkinPresenter slotBattleFieldSkinPresenter = null!;

    [Part]
    private readonly TextSetter text = null!;

    protected override void OnSetup(int skinId, bool infoOnly, bool isOwned, bool isUsed, Action<int>? onSelected)
    {
        slotBattleFieldSkinPresenter.HideOnHide(this).Show(skinId, infoOnly, isOwned, isUsed, onSelected);
        var source = tableFacade.GetTable<TableBattleSkin>().GetValue(skinId, false)?.content_key ?? "";
        var content = tableFacade.GetTable<TableContent>().GetValue(source, false);
        text.SetActiveIfNotNull(content != null);
        if (content != null)
            text.SetText(content.sid_name);
    }
}
