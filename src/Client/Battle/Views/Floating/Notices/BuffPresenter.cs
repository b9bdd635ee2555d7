namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using R3;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Names a buff that a unit has just caught, and how strong it is.</summary>
[ResourceKey("Buff_Txt")]
public sealed class BuffPresenter : Presenter<string, int, BuffContentPresentType, IObserver<Unit>>
{
    [Part]
    private TextSetter nameText = null!;

    [Part]
    private Label contentText = null!;

    /// <summary>Shown with numbers that take away.</summary>
    [Part]
    private SceneObject? decrease;

    public float Duration { get; set; } = 0.8f;

    protected override void OnSetup(string buffSid, int buffContent, BuffContentPresentType type, IObserver<Unit> onEndAnimation)
    {
        nameText.SetText(buffSid);
        var format = type == BuffContentPresentType.PercentDecrease ? "{0}%" : "{0}";
        contentText.Text = string.Format(CultureInfo.InvariantCulture, format, buffContent);
        decrease?.SetActive(type == BuffContentPresentType.PercentDecrease);
        this.EndAfter(Duration, onEndAnimation);
    }
}
