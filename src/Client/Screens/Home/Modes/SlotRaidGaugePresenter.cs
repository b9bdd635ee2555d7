#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotRaidGaugePresenter : Presenter<int>
{
    [Part]
    private readonly TextSetter? contentText;

    [Part]
    private readonly Label? tokenText;

    [Part]
    private readonly BarImageScaler? progressBar;

    [Part]
    private readonly SceneObject? playableFX;

    [Part]
    private readonly SceneObject? playableBG;

    protected override void OnSetup(int value) => throw new NotImplementedException();
}
