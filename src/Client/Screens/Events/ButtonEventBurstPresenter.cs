namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Days on which victories bring more: of what, how often still, and for how long. A touch explains it.</summary>
public sealed class ButtonEventBurstPresenter : Presenter
{
    [Inject]
    private readonly IEventBurstModel eventBurstModel = null!;

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Part]
    private readonly TooltipTrigger tooltipTrigger = null!;

    [Part]
    private readonly TextSetterForTime leftTimeText = null!;

    [Part]
    private readonly SceneObject countRoot = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly BarImageScaler countGauge = null!;

    /// <summary>Has a state for each kind of reward.</summary>
    [Part]
    private readonly StateActivator rewardActivator = null!;

    protected override void OnSetup()
    {
        eventBurstModel.LeftTimeSec.Subscribe(leftTimeText.SetText).DisposeOnHide(this);
        eventBurstModel
            .Count.CombineLatest(eventBurstModel.CurrentEventBurstTable, static (count, row) => (count, row))
            .Subscribe(now => ShowCount(now.count, now.row?.cnt_max ?? 0))
            .DisposeOnHide(this);
        eventBurstModel.CurrentEventBurstTable.Subscribe(row => rewardActivator.SetState($"{row.GetEventBurstType()}")).DisposeOnHide(this);
        tooltipTrigger.OnShowAsObservable().Subscribe(Explain).DisposeOnHide(this);
    }

    private void ShowCount(int count, int most)
    {
        countRoot.SetActive(most > 0);
        if (most < 1)
            return;

        countText.Text = $"{count}/{most}";
        countGauge.Rate = (float)count / most;
    }

    private void Explain(TooltipTrigger.Param at)
    {
        if (eventBurstModel.CurrentEventBurstTable.CurrentValue.GetDescriptionTextSetter() is { } text)
            tooltipManager.Show<TooltipTextPresenter>(at, tooltip => tooltip.Show(text), this).FireAndForget();
    }
}
