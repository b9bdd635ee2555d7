namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;

/// <content>What it shows of its data, frame by frame.</content>
public partial class MobEntity
{
    private const int NormalSpeed = 10000;

    private PushData pushData;
    private int lastUpdateTick;

    /// <summary>A boss that dies during its skill falls only when the skill is over.</summary>
    private bool skillState;

    /// <summary>Forced by the time line; below 0 the slows decide.</summary>
    private float fixedSpeed = -1;

    /// <summary>Whether the bar of hit points appears only when the time line says so.</summary>
    private bool isBarLocked;

    public bool Pushing { get; private set; }

    /// <summary>Whether it is driven back.</summary>
    public bool PushDir => pushData.EndPos < pushData.StartPos;

    public int PushStartPos => pushData.StartPos;

    public int PusherSn => pushData.PusherSn;

    protected override void OnTick(int tick)
    {
        base.OnTick(tick);
        if (Data is not { } data)
            return;

        Pushing = tick < pushData.EndTick;
        Position = Pushing ? GetPushedPosition(tick) : data.GetRenderPos(tick);
        if (IsRunning && Valid())
            Follow(data);
        else if (IsRunning)
            visibleHPType.Value = EHPVisibleType.Invisible;
        lastUpdateTick = tick;
    }

    /// <summary>One that is pushed by a body stays where it was: the body drives it.</summary>
    private int GetPushedPosition(int tick)
    {
        if (PositionController != null && pushData.PusherSn != 0)
            return pushData.StartPos;

        var share = (tick - pushData.StartTick) / (float)Math.Max(1, pushData.EndTick - pushData.StartTick);
        return (int)(pushData.StartPos + share * (pushData.EndPos - pushData.StartPos));
    }

    private void Follow(MobData data)
    {
        if (
            (int)data.MobState != state.Value
            && (data.ConstMob.MobType == MobType.RaidBoss || data.MobState != MobState.Died || !skillState)
        )
        {
            OnChangeMobState(data);
            state.Value = (int)data.MobState;
        }

        vfxStatePlayer?.OnUpdateState(this);
        isWeak.Value = CheckBuff(BuffType.DebuffWeak);
        speed.Value = fixedSpeed >= 0 ? fixedSpeed : GetSpeed(data);
        if (hp.Value > 0)
            (weak.Value, brittle.Value, strong.Value) = (data.WeakCnt, data.BrittleCnt, data.HasBuffType(BuffType.BuffStrong));
        else
            ClearBadges();
        if (!isBarLocked)
            visibleHPType.Value = GetHPVisibleType(data);
    }

    private static float GetSpeed(MobData data)
    {
        var summary = data.GetBuffSummary();
        for (var i = 0; i < summary.Count; i++)
            if ((BuffType)(summary.KeyAt(i) >> 16) == BuffType.DebuffSlow)
                return 1 - Math.Clamp(summary.ValueAt(i), 0, NormalSpeed - ConstCommon.spd_atk_min) / (float)NormalSpeed;

        return 1;
    }

    private EHPVisibleType GetHPVisibleType(MobData data) =>
        data.Pos >= 1 && (data.Hp != data.GetMaxHp() || weak.Value > 0 || strong.Value || brittle.Value > 0)
            ? EHPVisibleType.Visible
            : EHPVisibleType.Invisible;

    private void OnChangeMobState(MobData data)
    {
        if (data.MobState == MobState.TowerAttackCasting)
            worldObserver.GetTower(Faction)?.Threaten(HrUtility.GetSecondsFromTick(data.ConstMob.AtkHitTime));
        if (data.MobState is not (MobState.Died or MobState.Consumed or MobState.AttackFinished or MobState.Reversed))
            return;

        ClearBadges();
        if (data.MobState == MobState.Reversed)
            vfxPlayer?.Play(HostRenderConst.MobReverseOut);
        if (data.MobState != MobState.Died)
            return;

        SetHp(data.Hp, maxHp); // no hit tells when it was fire or poison that killed it
        if (ShowRewardMana && gameQuery.GetManaOnMobDied(data) is > 0 and var mana)
        {
            vfxPlayer?.Play(HostRenderConst.MobRewardManaVFXId);
            ShowMana(mana);
        }

        if (IsBoss)
            worldObserver.OnBossDied(this);
    }

    /// <summary>A push that is shown.</summary>
    /// <param name="PusherSn">0 when no body drives it.</param>
    private readonly record struct PushData(int StartPos, int EndPos, int StartTick, int EndTick, int StunDuration, int PusherSn);
}
