namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>The source turns into what the target is, but weaker. The target is not touched.</summary>
public class CopyCard : Drag
{
    private const string CannotCopy = "복사 할 수 없는 상태";

    public override CardActionType Type => CardActionType.Copy;
    public sealed override bool Joins => false;

    public override DragRefusal? Check(UnitData source, UnitData target) => RequireSameStar(source, target, -75037);

    public override bool IsPromising(ConstCard source, ConstCard target) => source.Star == target.Star;

    protected override void Act(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        PlanCopy(rule, player, source, target, UnitStateReason.CopySrc, -75038);
        var record = source.GetSyncData();
        if (
            record.NextStar < UnitData.MaxStar
            && source.GetRuneValue(RuneBuffKey.rune_sp_copy_star_up) is > 0 and var rate
            && rule.GetHostRandom().Next(0, 10000) <= rate
        )
        {
            record.NextStar++;
            record.StateReasonArg2 = (int)UnitStateReasonArg2.RuneSpCardStarUp;
        }

        source.OnChangeSyncData();
        Weaken(rule, source);
    }

    protected static void PlanCopy(BaseGameRule rule, PlayerData player, UnitData source, UnitData target, UnitStateReason reason, int code)
    {
        Require(GameRuleHelper.CanCopy(source, rule.CurrentTick), CannotCopy, code);

        var idCard = GameRuleHelper.GetSummonCard(
            player,
            player.Deck,
            player.World.Board,
            player.Deck.CardStats.GetOriginIdCard(target.IdCard),
            target.Star,
            rule.GetHostRandom(),
            source.Usn
        );
        var leaveTick = GetLeaveTick(rule, player);
        source.BeginChange().InactiveTick = GameRuleHelper.GetInactiveTick(source, leaveTick);
        source.Leave(leaveTick);
        rule.SetNewCard(player, source, idCard, source.Star, leaveTick);
        source.Carry(source, UnitTraits.StrigoyStars | UnitTraits.DeathOverTime);
        source.SetReason(reason, target.CellIndex);
    }
}
