#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotSeasonFirstPresenter : Presenter<CrownRecordInfo>
{
    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly Label? clanNameText;

    [Part]
    private readonly Label? timeText;

    protected override void OnSetup(CrownRecordInfo crownRecordInfo) => throw new NotImplementedException();
}
