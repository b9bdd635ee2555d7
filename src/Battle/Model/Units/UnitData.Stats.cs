namespace Vorn.Tiel.Host.GameData;

using System;

/// <summary>The unit's working numbers, rebuilt every step from card, runes, buffs and enchants in a fixed order.</summary>
public sealed partial class UnitData
{
    private int cardSkillTime;
    private int infernoAttackDelay;
    private int infernoBaseAttackDmg;
    private int infernoDmgUp;
    private long tokenUpdateSpeed;

    /// <summary>Damage of the first attack, and of the second.</summary>
    public int AttackDamage { get; private set; }
    public int AttackDamage2 { get; private set; }
    public int JobInterval { get; private set; }

    /// <summary>Value of the buff that the first projectile brings.</summary>
    public int ProjBuffValue { get; private set; }

    /// <summary>Basis points that the damage has grown with the unit's age.</summary>
    public int DamageByTime { get; private set; }

    public int GetTimeBlockValue(int value) => (int)((long)value * TimeBlock / TimeBlockPerSec);

    private void ApplyBuffState(int currentTick)
    {
        if (IdCard == 0 || ConstCard == null)
            return;

        ResetStats();
        if (localStates.Count > 0 || localFloorBuffStates.Count > 0 || enchant.Count > 0 || selfEnchant.Count > 0)
            throw new NotImplementedException();

        floorBuffStateDirty = false;
        buffStateDirty = false;
    }

    private void ResetStats()
    {
        var card = ConstCard!;
        var unitCard = UnitConstCard!;
        attackTotalTime = card.AttackTotalTime;
        attackCastingTime = card.AttackCastingTime;
        AttackDamage = unitCard.AttackDamage;
        AttackDamage2 = unitCard.AttackDamage2;
        CriticalRate = card.CriticalDisable ? 0 : unitCard.CriticalRate;
        CriticalDmgBp = unitCard.CriticalDmgBp;
        JobInterval = unitCard.JobInterval;
        infernoBaseAttackDmg = unitCard.InfernoStartDmg;
        infernoDmgUp = card.InfernoDmgUpAmt;
        infernoAttackDelay = card.InfernoAttackDelay;
        ProjBuffValue = card.Projectile.BuffValue;
        cardSkillTime = card.CardSkill.SkillDuration;
        tokenUpdateSpeed = 0;
    }

    private void ClearStats()
    {
        ProjBuffValue = 0;
        AwakeStartTick = 0;
        AwakeActiveTick = 0;
        AwakeEndTick = 0;
        attackCastingTime = 0;
        attackTotalTime = 0;
        CriticalRate = 0;
        CriticalDmgBp = 0;
        JobInterval = 0;
        SuccessJobCount = 0;
        AttackDamage = 0;
        AttackDamage2 = 0;
        InfernoAttackDamage = 0;
        TimeBlock = 0;
        LastTimeBlockTick = 0;
        UniqueProperty = 0;
        cardSkillTime = 0;
        StrigoyStarCnt = 0;
        SnAttack = 0;
        ChainBuffValue = 0;
        DamageByTime = 0;
    }
}
