#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotNextObjectiveTierPresenter : Presenter<INextObjectiveTierPresenterModel>
{
    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly ItemImageSetter icon = null!;

    [Part]
    private readonly SlotEmoticonPresenter emoticonIcon = null!;

    [Part]
    private readonly Label? itemCountText;

    [Part]
    private readonly TextSetter? descText;

    [Part]
    private readonly float visiblePositionY;

    [Part]
    private readonly float invisiblePositionY;

    [Part]
    private readonly float visibleDuration;

    [Part]
    private readonly float invisibleDuration;

    [Part]
    private readonly string formatStringSid = "";

    protected override void OnSetup(INextObjectiveTierPresenterModel nextObjectiveTierPresenterModel) =>
        throw new NotImplementedException();
}
