namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>The box that quests and gifts fill with points. It opens when there are enough.</summary>
public sealed class SlotQuestPointBoxPresenter : Presenter, IObtainer
{
    private const float CountSeconds = 0.5f;

    private Tween counting;
    private int questPoint;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IQuestPointBoxModel questPointBoxModel = null!;

    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Part]
    private readonly Button slotButton = null!;

    /// <summary>"Normal" or "Emphasis".</summary>
    [Part]
    private readonly StateActivator slotActivator = null!;

    [Part]
    private readonly SlotBoxTitlePresenter boxTitle = null!;

    [Part]
    private readonly BarImageScaler pointProgressBar = null!;

    [Part]
    private readonly Label pointText = null!;

    /// <summary>Where points land, with a little jump.</summary>
    [Part]
    private readonly Area pointCollector = null!;

    EObtainerType IObtainer.ObtainerType => EObtainerType.WindowQuestPointBox;

    Transform IObtainer.GetTargetTransform() => pointCollector;

    protected override void OnSetup()
    {
        var handler = obtainResourceManager.CreateHandler(this).DisposeOnHide(this);
        handler?.OnUpdate.Subscribe(pointCollector, static (_, sign) => sign.Play(Movement.Jump)).DisposeOnHide(this);
        slotButton.BindToOnClick(OnClickSlot).DisposeOnHide(this);
        questPointBoxModel
            .RewardId.CombineLatest(seasonModel.Arena, static (_, _) => Unit.Default)
            .Subscribe(_ => boxTitle.HideOnHide(this).Show(GetBoxId()))
            .DisposeOnHide(this);

        questPoint = questPointBoxModel.Point.CurrentValue;
        UpdateQuestPoint(questPoint, questPointBoxModel.RequiredPoint.CurrentValue);
        questPointBoxModel
            .Point.CombineLatest(
                questPointBoxModel.RequiredPoint,
                handler?.IsLocked ?? Observable.Return(false),
                static (point, require, isLocked) => (point, require, isLocked)
            )
            .Where(static points => !points.isLocked)
            .Subscribe(points => CountTo(points.point, points.require))
            .DisposeOnHide(this);
    }

    protected override void OnHide() => counting.Kill();

    private int GetBoxId() =>
        tableFacade.GetTable<TableReward>().GetRewardItemId(questPointBoxModel.RewardId.CurrentValue, seasonModel.Arena.CurrentValue);

    private void CountTo(int point, int require)
    {
        counting.Kill();
        counting = pointText.DOCount(
            questPoint,
            point,
            CountSeconds,
            (_, shown) =>
            {
                questPoint = shown;
                UpdateQuestPoint(shown, require);
            }
        );
    }

    private void UpdateQuestPoint(int point, int require)
    {
        pointProgressBar.Rate = (float)point / Math.Max(1, require);
        pointText.Text = $"{point} / {require}";
        slotActivator.SetState(point < require ? "Normal" : "Emphasis");
    }

    private async Task OnClickSlot()
    {
        var boxId = GetBoxId();
        if (questPointBoxModel.Point.CurrentValue < questPointBoxModel.RequiredPoint.CurrentValue)
        {
            await rewardTooltipHandler.Show(boxTitle.Transform, EAnchorEdge.Top, boxId, 1);
        }
        else if (await questPointBoxModel.RequestQuestPointBox() is { } items)
            await rewardSequenceProcessor.PlayRewardSequence(boxId, items);
    }
}
