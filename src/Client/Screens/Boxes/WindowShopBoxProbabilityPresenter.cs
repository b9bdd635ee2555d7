#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Window_Shop_Box_Card_Probability")]
public sealed class WindowShopBoxProbabilityPresenter : WindowPresenter<int, int>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly SceneObject? tabRoot;

    [Part]
    private readonly ContentBoxProbabilityCardPresenter? contentBoxProbabilityCardPresenter;

    [Part]
    private readonly ContentBoxProbabilityRunePresenter? contentBoxProbabilityRunePresenter;

    protected override void OnSetup(int value, int value2) => throw new NotImplementedException();
}
