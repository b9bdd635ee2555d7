#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

public sealed class SlotDorozPassRewardInfoPresenter : Presenter<EPassState>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly SceneObject? commonRoot;

    [Part]
    private readonly Label? commonCountText;

    [Part]
    private readonly SceneObject? rareRoot;

    [Part]
    private readonly Label? rareCountText;

    [Part]
    private readonly SceneObject? epicRoot;

    [Part]
    private readonly Label? epicCountText;

    [Part]
    private readonly SceneObject? legendaryRoot;

    [Part]
    private readonly Label? legendaryCountText;

    [Part]
    private readonly SceneObject? goldRoot;

    [Part]
    private readonly Label? goldCountText;

    [Part]
    private readonly SceneObject? expRoot;

    [Part]
    private readonly Label? expCountText;

    [Part]
    private readonly SceneObject? boostRoot;

    [Part]
    private readonly Label? boostTimeText;

    [Part]
    private readonly SceneObject? bloodGemRoot;

    [Part]
    private readonly Label? bloodGemText;

    [Part]
    private readonly SceneObject? rRuneRoot;

    [Part]
    private readonly Label? rRuneText;

    protected override void OnSetup(EPassState passState) => throw new NotImplementedException();
}
