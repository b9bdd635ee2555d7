namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Opens the box that a battle has brought if it is one that is opened at once.</summary>
public sealed class BattleResultOpenBoxPlayer : BattleResultPlayer
{
    [Inject]
    private readonly RewardSequenceProcessor rewardSequenceProcessor = null!;

    public override Task Play() =>
        LastBattleResult is { InstanceBoxId: > 0, InstanceBoxObtainItemList: { } items } result
            ? rewardSequenceProcessor.PlayRewardSequence(result.InstanceBoxId, items)
            : Task.CompletedTask;
}
