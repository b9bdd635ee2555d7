namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>A red heart becomes a copy of a unit of any star, with its own stars, which lasts as long as the heart's card says.</summary>
public sealed class SuperCopyCard : CopyCard
{
    public override CardActionType Type => CardActionType.CombineRedHeart;

    public override DragRefusal? Check(UnitData source, UnitData target) => null;

    /// <summary>There are two of them then, though one not for ever.</summary>
    public override float? GetStrengthening(ConstCard source) => 1.7f;

    /// <summary>Who looks at every pair keeps them for their like.</summary>
    public override bool IsPromising(ConstCard source, ConstCard target) => false;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        PlanCopy(rule, player, source, target, UnitStateReason.SuperCopySrc, -75144);
        var record = source.GetSyncData();
        record.NextReplaceActionType = (int)ReplaceActionType.SuperCopyDecay;
        record.NextReplaceActionArg = source.ConstCard!.ActionTypeArg;
        source.OnChangeSyncData();
    }
}
