namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameRule;

/// <summary>How long an attack takes.</summary>
public sealed partial class UnitData
{
    private int attackTotalTime;
    private int attackCastingTime;

    /// <summary>Ticks from one aim to the next.</summary>
    public int AttackTotalTime => (int)((long)attackTotalTime * GetAttackTotalTimeRate(shared.Tick) / 10000);

    /// <summary>Ticks from aim to shot.</summary>
    public int AttackCastingTime => (int)((long)attackCastingTime * GetAttackTotalTimeRate(shared.Tick) / 10000);

    private int GetAttackTotalTimeRate(int currentTick)
    {
        if (ConstCard is not { } card)
            return 10000;

        int rate;
        if (card.AttackTimeChangeRate != 0 && card.AttackTimeChangeTick >= 1 && currentTick - ActiveTick > card.AttackTimeChangeTick)
            rate = card.AttackTimeChangeRate;
        else if (card.AttackCountTotalTimeRate != 0 && card.AttackCountAttack1 >= 1)
            rate = IsAttackCountAttack2(card, SnAttack) ? card.AttackCountTotalTimeRate : 10000;
        else if (TimeBlocks.IsFullFor(TimeBlockUseType.TotalTimeRateAtMax, this, card))
            rate = card.TimeBlockAttackTimeChangeRate;
        else
            rate = attackTotalTimeRate != 0 ? attackTotalTimeRate : 10000;

        return card.Summonee
            ? (int)(rate * 10000L / (Summonees.GetSummoneeBonus(this, currentTick, static skill => skill.SummoneeSpdUp) + 10000))
            : rate;
    }
}
