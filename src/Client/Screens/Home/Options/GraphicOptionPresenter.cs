namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>How much the game asks of this device.</summary>
public sealed class GraphicOptionPresenter : Presenter
{
    [Inject]
    private readonly IGraphicOptionController graphicOptionController = null!;

    [Part]
    private readonly RenderingFpsButton[] fpsButtons = [];

    [Part]
    private readonly RenderingQualityButton[] renderingQualityButtons = [];

    [Part]
    private readonly ToggleOnOrOff characterViewToggle = null!;

    [Part]
    private readonly ToggleOnOrOff manaVfxToggle = null!;

    protected override void OnSetup()
    {
        fpsButtons.FirstOrDefault(button => button.Fps == graphicOptionController.FrameRate)?.Toggle.SetWithoutNotice(true);
        foreach (var button in fpsButtons)
            Bind(button.Toggle, () => graphicOptionController.ChangeFrameRate(button.Fps));

        renderingQualityButtons
            .FirstOrDefault(button => button.Level == graphicOptionController.RenderingQualityLevel)
            ?.Toggle.SetWithoutNotice(true);
        foreach (var button in renderingQualityButtons)
            Bind(button.Toggle, () => graphicOptionController.ChangeRenderingQualityLevel(button.Level));

        characterViewToggle.SetValueWithoutEvent(graphicOptionController.EnableCharacterView.CurrentValue);
        characterViewToggle.OnValueChangedAsObservable().Subscribe(graphicOptionController.ChangeEnableCharacterView).DisposeOnHide(this);
        manaVfxToggle.SetValueWithoutEvent(graphicOptionController.EnableManaVfx);
        manaVfxToggle.OnValueChangedAsObservable().Subscribe(graphicOptionController.ChangeEnableManaVfx).DisposeOnHide(this);
    }

    /// <summary>What shows holds from the start: an old choice that isn't offered any more gives way to the layout's.</summary>
    private void Bind(Toggle toggle, Action choose) =>
        toggle.OnChange.Prepend(toggle.IsOn).Where(static isOn => isOn).Subscribe(choose, static (_, run) => run()).DisposeOnHide(this);

    /// <summary>One of the rates to choose from.</summary>
    private sealed class RenderingFpsButton
    {
        [Part]
        private readonly int fps;

        [Part]
        private readonly Toggle toggle = null!;

        public int Fps => fps;

        public Toggle Toggle => toggle;
    }

    /// <inheritdoc cref="RenderingFpsButton"/>
    private sealed class RenderingQualityButton
    {
        [Part]
        private readonly ERenderingQualityLevel level = ERenderingQualityLevel.High;

        [Part]
        private readonly Toggle toggle = null!;

        public ERenderingQualityLevel Level => level;

        public Toggle Toggle => toggle;
    }
}
