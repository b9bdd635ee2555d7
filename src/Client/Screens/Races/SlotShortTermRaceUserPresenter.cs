#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

public sealed class SlotShortTermRaceUserPresenter : Presenter<IShortTermRaceUserModel>
{
    [Part]
    private readonly Button? slotButton;

    [Part]
    private readonly SceneObject? myUserRoot;

    [Part]
    private readonly ShortTermRaceRankSetter? shortTermRaceRankSetter;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly ClanImageSetter? clanMarkSetter;

    [Part]
    private readonly Label? clanNameText;

    [Part]
    private readonly Label? valueText;

    [Part]
    private readonly Image? missionIconImage;

    protected override void OnSetup(IShortTermRaceUserModel shortTermRaceUserModel) => throw new NotImplementedException();
}
