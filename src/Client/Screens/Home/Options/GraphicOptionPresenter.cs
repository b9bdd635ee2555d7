#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class GraphicOptionPresenter : Presenter
{
    [Part]
    private readonly RenderingFpsButton[] fpsButtons = [];

    [Part]
    private readonly RenderingQualityButton[] renderingQualityButtons = [];

    [Part]
    private readonly Toggle? characterViewOnToggle;

    [Part]
    private readonly Toggle? characterViewOffToggle;

    [Part]
    private readonly Toggle? manaVfxOnToggle;

    [Part]
    private readonly Toggle? manaVfxOffToggle;

    protected override void OnSetup() => throw new NotImplementedException();

    private sealed class RenderingFpsButton
    {
        [Part]
        private readonly float fps;

        [Part]
        private readonly Toggle toggle = null!;
    }

    private sealed class RenderingQualityButton
    {
        [Part]
        private readonly ERenderingQualityLevel level;

        [Part]
        private readonly Toggle toggle = null!;
    }
}
