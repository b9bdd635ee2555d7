namespace Vorn.Tiel.Host.GameRule.SpecialMob;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;

/// <summary>
/// A boss that neither walks nor dies. What his player's units do to him drives him back, away from that player's tower; the
/// rule settles what happens where he meets a wall or the other boss.
/// </summary>
public sealed class BossPush : BaseBoss<ConstMob.BossPushParam>
{
    private const long PinnedHp = uint.MaxValue - 1;

    private readonly int dpsCoefficient;
    private int lastPos;
    private int lastUpdateTick;

    /// <param name="mob">The mob, still being built.</param>
    /// <param name="tick">Up to when it has lived.</param>
    /// <param name="dpsCoefficient">The share of the damage measure that outlasts an update, in basis points.</param>
    public BossPush(MobData mob, int tick, int dpsCoefficient)
        : base(mob, tick)
    {
        this.dpsCoefficient = dpsCoefficient;
        lastPos = mob.Pos;
        lastUpdateTick = tick;
        Dps = mob.ExtraData;
        TotalDamage = mob.ExtraData02;
        Speed = (int)mob.ExtraData03;
        mob.OnAttacked += (_, _, damage, _, _) => OnAttacked(damage);
        mob.OnDotDamaged += (_, damage, _) => OnAttacked(damage);
        mob.OnHealed += (_, _, _) => PinHp();
    }

    /// <summary>Whether he stands against the other boss.</summary>
    public bool IsPushing { get; set; }

    /// <summary>The damage of late, older hits counting ever less.</summary>
    public long Dps { get; private set; }

    /// <summary>The damage since the last update.</summary>
    public long TotalDamage { get; private set; }

    /// <summary>How fast he is driven back, in distance per tick.</summary>
    public int Speed { get; private set; }

    public override bool IsImmortal => true;

    public MobData MobData => Mob;

    public override bool CanMove(int currentTick) => false;

    public override long GetOverrideHeal(long heal) => 1;

    /// <summary>He slides through the step that he moved in.</summary>
    public override bool GetRenderPos(int currentTick, out int pos)
    {
        pos = lastPos + (currentTick - lastUpdateTick) * (Mob.Pos - lastPos) / GameData.StepTick;
        return true;
    }

    public override void Update(int currentTick)
    {
        if (lastUpdateTick >= currentTick)
            return;

        PinHp();
        Dps = Dps * dpsCoefficient / 10000 + TotalDamage;
        // He may stop at once, but gathers speed slowly.
        Speed = (int)Math.Max(0, Math.Min(GetTargetSpeed(), Speed + ConstBoss.SpdIncLimit));
        TotalDamage = 0;

        lastPos = Mob.Pos;
        Mob.SetPos(Mob.LastPos - (currentTick - lastUpdateTick) * Speed);
        lastUpdateTick = currentTick;
        KeepInMob();
    }

    private long GetTargetSpeed()
    {
        if (Dps >= ConstBoss.MaxDps)
            return ConstBoss.MaxSpd + (Dps - ConstBoss.MaxDps) / Math.Max(1, ConstBoss.ReqDpsFor1Spd);

        foreach (var step in ConstBoss.DpsToSpeeds)
        {
            if (Dps < step.DpsTo)
                return step.SpdFrom + (Dps - step.DpsFrom) * 10000 / (step.DpsTo - step.DpsFrom) * (step.SpdTo - step.SpdFrom) / 10000;
        }

        return Speed;
    }

    private void OnAttacked(long damage)
    {
        TotalDamage += damage;
        KeepInMob();
        PinHp();
    }

    private void PinHp()
    {
        Mob.Hp = PinnedHp;
        Mob.PredictHp = PinnedHp;
    }

    /// <summary>The mob's words outlast this object.</summary>
    private void KeepInMob()
    {
        Mob.ExtraData = Dps;
        Mob.ExtraData02 = TotalDamage;
        Mob.ExtraData03 = Speed;
    }
}
