#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotBattleLogPlayerPresenter : Presenter<IProfilePresenterModel, int>
{
    [Part]
    private readonly Button? playerInfoButton;

    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly TextSetter? clanNameText;

    [Part]
    private readonly CrownIconSetter? crownIconSetter;

    [Part]
    private readonly Label? crownText;

    [Part]
    private readonly Label? levelText;

    [Part]
    private readonly Button? masteryButton;

    [Part]
    private readonly SlotTowerWidePresenter? towerWidePresenter;

    [Part]
    private readonly SlotProfilePresetPresenter? presetPresenter;

    protected override void OnSetup(IProfilePresenterModel profilePresenterModel, int value) => throw new NotImplementedException();
}
