namespace Vorn.Tiel.Host.GameRule;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Two units become a new one on the cell of the target.</summary>
public abstract class MergingDrag : Drag
{
    /// <summary>Halves go up.</summary>
    protected static int GetMeanStar(UnitData source, UnitData target) => (source.Star + target.Star + 1) / 2;

    /// <summary>Mostly any card of the deck; some cards stay what they are.</summary>
    protected static int ChooseCard(BaseGameRule rule, PlayerData player, UnitData source, UnitData target, int star) =>
        source.ConstCard!.FixIdCardOnCombineSrc ? source.IdCard
        : target.ConstCard!.FixIdCardOnCombineTgt ? target.IdCard
        : rule.GetRandomCard(player, star, rule.GetHostRandom(), target.Usn);

    /// <param name="rule">The host's.</param>
    /// <param name="player">Whose units they are.</param>
    /// <param name="source">The unit that was dragged.</param>
    /// <param name="target">The unit whose cell the new one takes.</param>
    /// <param name="idCard">The new unit's card.</param>
    /// <param name="star">Its stars.</param>
    /// <param name="sourceReason">How clients show the source.</param>
    /// <param name="uniqueProperty">The new unit's; none for a drawn one.</param>
    /// <param name="detail">What else shaped the new unit.</param>
    protected static void Merge(
        BaseGameRule rule,
        PlayerData player,
        UnitData source,
        UnitData target,
        int idCard,
        int star,
        UnitStateReason sourceReason = UnitStateReason.CombineSrc,
        int? uniqueProperty = null,
        UnitStateReasonArg2 detail = UnitStateReasonArg2.None
    )
    {
        var leaveTick = GetLeaveTick(rule, player);
        var activeTick = leaveTick + UnitData.NextActiveDelay;
        Spend(source, target, leaveTick, sourceReason);
        target.BeginChange();
        target.Leave(leaveTick);
        if (uniqueProperty is { } property)
            target.SetNewCard(idCard, star, activeTick, property);
        else
            rule.SetNewCard(player, target, idCard, star, activeTick);
        StrigoyStars.Join(source, target);
        target.SetReason(UnitStateReason.CombineTgt, source.CellIndex, detail);
        target.OnChangeSyncData();
    }

    protected static void RunSourceAction(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        if (source.ConstCard!.SrcCombineActionType != SrcCombineActionType.None)
            rule.SrcCombineAction(player.IdUser, source, target, target.NextActiveTick);
    }

    protected static void Finish(BaseGameRule rule, PlayerData player, UnitData source, UnitData target)
    {
        rule.OnCombine(player, target);
        var expireTick = GetLeaveTick(rule, player) + target.ConstCard!.CombineAction.ActionDelay;
        rule.UnitExpireActionOnCombine(player, source, target, expireTick);
    }
}
