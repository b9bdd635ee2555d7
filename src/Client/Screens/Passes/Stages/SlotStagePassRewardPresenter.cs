namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>One reward of a pass in stages, and what has to be reached for it. It is given what takes it.</summary>
public sealed class SlotStagePassRewardPresenter : Presenter<StagePass, PassRewardInfo, Func<Task>>
{
    [Inject]
    private readonly RewardTooltipHandler rewardTooltipHandler = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter slotRewardEmphasisPresenter = null!;

    [Part]
    private readonly SceneObject lockRoot = null!;

    [Part]
    private readonly SlotNotiSetter notiSetter = null!;

    protected override void OnSetup(StagePass pass, PassRewardInfo info, Func<Task> take)
    {
        titleText.Set(pass.GetGoal(info));
        slotRewardEmphasisPresenter.HideOnHide(this).Show(info.Reward, Is(EReceiveState.Receivable), Is(EReceiveState.Received));
        Is(EReceiveState.CanNotReceivable).SubscribeToGameObjectActive(lockRoot).DisposeOnHide(this);
        notiSetter.BindTo(pass.RewardIfPurchase, info.Step).DisposeOnHide(this);
        slotButton.BindToOnClick(() => OnClickSlot(info, take)).DisposeOnHide(this);

        Observable<bool> Is(EReceiveState state) => info.ReceiveState.Select(now => now == state);
    }

    private Task OnClickSlot(PassRewardInfo info, Func<Task> take)
    {
        switch (info.ReceiveState.CurrentValue)
        {
            case EReceiveState.Receivable:
                return take();
            case EReceiveState.Received:
                break;
            default:
                rewardTooltipHandler.Show(Transform, EAnchorEdge.Top, info.Reward).FireAndForget();
                break;
        }

        return Task.CompletedTask;
    }
}
