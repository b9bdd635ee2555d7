#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Window_Full_Card_Info")]
public sealed class WindowCardInfoPresenter : WindowPresenter<CardInfo, IEnumerable<IRuneModel>, WindowCardMode>
{
    [Part]
    private readonly CharacterViewImagePresenter characterImagePresenter = null!;

    [Part]
    private readonly WindowCardInfoDetailPresenter cardInfoPresenter = null!;

    [Part]
    private readonly WindowCardUpgradeResultPresenter upgradeResultPresenter = null!;

    [Part]
    private readonly Button closeArea = null!;

    [Part]
    private readonly SceneObject favoriteButtonObject = null!;

    protected override void OnSetup(CardInfo cardInfo, IEnumerable<IRuneModel> runeModel, WindowCardMode windowCardMode) =>
        throw new NotImplementedException();
}
