namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Explains a part with one text: <c>picture icon=Ticket +TextTooltip sid=@ticket_info</c>.</summary>
[JoinsParts("picture")]
public sealed class TextTooltip : Component
{
    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    private TooltipTrigger? trigger;

    /// <summary>The text's id; without one there is nothing to explain.</summary>
    public string sid
    {
        get;
        set
        {
            field = value.TrimStart('@');
            trigger?.Enabled = field.Length > 0;
        }
    } = "";

    protected override void OnWake()
    {
        trigger = Object.GetComponent<TooltipTrigger>() ?? Object.AddComponent(new TooltipTrigger());
        trigger.onShow.Subscribe(this, static (at, tooltip) => tooltip.Show(at));
        trigger.Enabled = sid.Length > 0;
    }

    private void Show(TooltipTrigger.Param at) =>
        tooltipManager.Show<TooltipTextPresenter>(at, t => t.Show(TextSetter.FromSid(sid)), Object.GetComponentInParent<PresenterBase>());
}
