namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A reward for so many players who came.</summary>
public sealed class SlotInviteCountPresenter : Presenter<InviteCountRewardInfo>
{
    [Inject]
    private readonly IInviteEntryModel inviteEntryModel = null!;

    [Inject]
    private readonly InviteRewardClaim inviteRewardClaim = null!;

    [Part]
    private readonly TextSetter inviteCountText = null!;

    [Part]
    private readonly SlotRewardEmphasisPresenter slotRewardEmphasisPresenter = null!;

    [Part]
    private readonly SceneObject lockRoot = null!;

    /// <summary>Says how many it takes; the one for nobody is a bonus.</summary>
    public static TextSetter.Setter GetCaption(int count) =>
        count == 0 ? TextSetter.FromSid("bonus") : TextSetter.FromFormat("cnt_person", count);

    protected override void OnSetup(InviteCountRewardInfo reward)
    {
        var row = reward.TcInvHostReward;
        var item = new ItemInfo(row.id_item, row.cnt);
        inviteCountText.Set(GetCaption(row.entry_cnt));
        slotRewardEmphasisPresenter
            .HideOnHide(this)
            .Show(
                item,
                reward.ReceiveState.Select(static state => state == EReceiveState.Receivable),
                reward.ReceiveState.Select(static state => state == EReceiveState.Received)
            );
        reward
            .ReceiveState.Subscribe(lockRoot, static (state, root) => root.SetActive(state == EReceiveState.CanNotReceivable))
            .DisposeOnHide(this);
        slotRewardEmphasisPresenter.BindToOnClick(() => Take(reward, item)).DisposeOnHide(this);
    }

    private Task Take(InviteCountRewardInfo reward, ItemInfo item) =>
        inviteRewardClaim.Take(
            slotRewardEmphasisPresenter,
            item,
            reward.ReceiveState.CurrentValue == EReceiveState.Receivable,
            () => inviteEntryModel.RequestInviteReward(reward.TcInvHostReward.entry_cnt)
        );
}
