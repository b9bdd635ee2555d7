namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Gems that the player may take because a member of their clan was great: one after the other, first what is soon too late.</summary>
public sealed class ContentsClanRewardPresenter : Presenter
{
    /// <summary>Meanwhile the reward stays: the gems fly from it.</summary>
    private readonly ReactiveProperty<bool> isTaking = new();

    [Inject]
    private readonly IClanRewardModel clanRewardModel = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Part]
    private readonly SlotClanRewardPresenter slotClanRewardPresenter = null!;

    protected override void OnSetup()
    {
        slotClanRewardPresenter.Hide();
        clanRewardModel
            .OnSyncRewards.Where(static isKnown => isKnown)
            .CombineLatest(clanRewardModel.ClanRewardInfos.ObserveCount(true), isTaking, static (_, _, isTaking) => isTaking)
            .Where(static isTaking => !isTaking)
            .Select(_ => clanRewardModel.ClanRewardInfos.FirstOrDefault())
            .DistinctUntilChanged()
            .Subscribe(reward => UpdateReward(clanRewardModel, reward))
            .DisposeOnHide(this);
    }

    private void UpdateReward(IClanRewardModel model, ClanRewardInfo reward)
    {
        if (!reward.IsValid())
        {
            slotClanRewardPresenter.Hide();
            return;
        }

        slotClanRewardPresenter.HideOnHide(this).Show(reward, () => Take(model, reward));
        slotClanRewardPresenter.Area.Play(Movement.Enter);
    }

    private async Task Take(IClanRewardModel model, ClanRewardInfo reward)
    {
        using var waiting = obtainResourceManager.Lock(EObtainerType.HUDGem);
        isTaking.Value = true;
        try
        {
            var gems = await (
                reward.RewardType == EClanRewardType.PrevSeasonRank
                    ? model.RequestGetPrevSeasonRankReward(reward.UserId)
                    : model.RequestGetCrownRecordReward(reward.Crown)
            );
            if (gems <= 0)
                return;

            var from = slotClanRewardPresenter.Transform;
            var flight = obtainResourceManager.Emit(EObtainResourceType.Gem, EObtainerType.HUDGem, from, gems, true, null);
            obtainResourceManager.ShowObtainText().FireAndForget();
            await flight;
        }
        finally
        {
            isTaking.Value = false;
        }
    }
}
