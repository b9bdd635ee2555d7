namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.HostRender.View;

/// <content>What happens to it: damage, healing, pushes. One that fails is logged, and the battle goes on.</content>
public partial class MobEntity
{
    /// <summary>What a deadly blow is written as.</summary>
    private const long InstantDeathDamage = 99999;

    /// <summary>When the last number of each kind appeared; 0 for none.</summary>
    private readonly int[] lastDmgTxtTick = new int[Enum.GetValues<DamageTextType>().Length];
    private bool showDamageText = true;
    private VFXHit? vfxHit;

    private void OnAttacked(MobData data, ConstProjectile? constProj, long damage, bool critical, bool instantDeath) =>
        HrLogger.Guard(
            -76435,
            (Mob: this, data, constProj, damage, critical, instantDeath),
            static e => e.Mob.TakeHit(e.data, e.constProj, e.damage, e.critical, e.instantDeath)
        );

    private void TakeHit(MobData data, ConstProjectile? constProj, long damage, bool critical, bool instantDeath)
    {
        if (data.MobState == MobState.Consumed || hp.Value <= 0)
            return;

        OnMobDamaged(data.Hp, instantDeath ? InstantDeathDamage : damage, critical, instantDeath, constProj);
        if (critical)
            vfxPlayer?.Play(HostRenderConst.CriticalVFXId, VFXPlayerParameter.FireForget);
        if (constProj != null)
            PlayGlobalHitVFX(constProj.IdCard, false, false);

        if (data.ConstMob.MobType == MobType.RaidBoss && data.Hp <= 0)
            state.Value = (int)MobState.Died;
    }

    private void OnMobDamaged(long hp, long damage, bool critical, bool instantDeath, ConstProjectile? constProj)
    {
        if (constProj is { NoDamageOnAttackTypeBuff: true } || !Valid())
            return;

        SetHp(hp, maxHp);
        ShowDamageText(damage, DamageTextManager.GetDamageTextType(critical, instantDeath, false), constProj);
    }

    /// <summary>Only so many numbers a second of each kind; what comes between them belongs to the last one.</summary>
    private void ShowDamageText(long damage, DamageTextType type, ConstProjectile? constProj)
    {
        ref var last = ref lastDmgTxtTick[(int)type];
        if (!showDamageText)
            return;

        var mayBegin = last == 0 || tickObserver.Tick - last >= performanceSetting.DamageTextMinDeltaTick;
        damageTextManager.ShowDamageText(damage, type, constProj, Transform, FloatingUIOffset, mayBegin);
        if (mayBegin)
            last = tickObserver.Tick;
    }

    private void OnDotDamaged(MobData data, int damage, BuffType buffType) =>
        HrLogger.Guard(-76436, (Mob: this, data, damage, buffType), static e => e.Mob.TakeDotDamage(e.data, e.damage, e.buffType));

    /// <summary>Fire and poison.</summary>
    private void TakeDotDamage(MobData data, int damage, BuffType buffType)
    {
        if (hp.Value <= 0 || data.MobState is MobState.Died or MobState.Consumed or MobState.Reversed)
            return;

        OnMobDamaged(data.Hp, damage, false, false, null);
        if (buffType == BuffType.DebuffFire)
            vfxPlayer?.Play(HostRenderConst.FireHitVFX);
        else if (buffType == BuffType.DebuffPoison)
            vfxPlayer?.Play(HostRenderConst.PoisonHitVFX);
    }

    private void OnHealed(MobData data, long heal, bool dot) =>
        HrLogger.Guard(-76439, (Mob: this, data, heal, dot), static e => e.Mob.Heal(e.data, e.heal, e.dot));

    private void Heal(MobData data, long heal, bool dot)
    {
        if (data.MobState == MobState.Consumed)
            return;

        SetHp(data.Hp, data.GetMaxHp());
        ShowDamageText(heal, DamageTextType.Heal, null);
        vfxPlayer?.Play(dot ? HostRenderConst.CommonDotHeal : HostRenderConst.CommonHeal);
    }

    private void OnSkillAttacked(MobData data, bool heal, int cardId) =>
        HrLogger.Guard(-76440, (Mob: this, heal, cardId), static e => e.Mob.PlayGlobalHitVFX(e.cardId, true, e.heal));

    /// <summary>What this card's hits look like on everybody, if they have a look of their own.</summary>
    private void PlayGlobalHitVFX(int cardId, bool skill, bool heal)
    {
        if (vfxHit?.GetHitData(cardId, skill, heal) is { } hit)
            vfxPlayer?.Play(hit, default, VFXPlayerParameter.Empty);
    }

    private void OnSkillStart(MobData data, int beginTick, int endTick, int skillTick) =>
        HrLogger.Guard(
            -76437,
            (Mob: this, data, beginTick, endTick, skillTick),
            static e => e.Mob.GetController<ISkillTimeLine>()?.SetupTimeLine(e.data, e.beginTick, e.endTick, e.skillTick)
        );

    /// <summary>It slides from where it is seen to where the host wants it.</summary>
    private void OnPush(MobData data, int startPos, int endPos, int endTick, int stunDuration, int pusherSn) =>
        pushData = new PushData(Position, endPos, lastUpdateTick, endTick, stunDuration, pusherSn);

    private void OnBombExplosion(MobData data, int damage, int radius) =>
        HrLogger.Guard(
            -76441,
            (Mob: this, damage, radius),
            static e => e.Mob.GetController<IBombExplosionObserver>()?.OnBombExplosion(e.Mob.Transform.Position, e.damage, e.radius)
        );

    private void OnSpecialMobEvent(
        MobData data,
        ISpecialMob? specialMob,
        SpecialMobEvent specialEvent,
        int eventTick,
        int arg1,
        int arg2
    ) =>
        HrLogger.Guard(
            -76454,
            (Mob: this, specialMob, specialEvent, eventTick, arg1, arg2),
            static e => e.Mob.GetController<ISpecialMobEventObserver>()?.OnEvent(e.specialMob, e.specialEvent, e.eventTick, e.arg1, e.arg2)
        );

    /// <summary>What it brings to whose road it is on, and to partners both.</summary>
    public void ShowMana(int mana) => ShowMana(mana, Faction == FactionType.Ally || worldObserver.RuleType.IsCoopType());

    /// <summary>Mana that somebody gets for it stands over it. Where players don't want that, the purse tells of their own.</summary>
    public void ShowMana(int mana, bool isOwn)
    {
        if (performanceSetting.EnableManaVfx)
            damageTextManager.ShowMana(mana, Transform.Position, FloatingUIOffset, isOwn);
        else if (isOwn)
            inGameModel.ShowManaObtainTxt(mana);
    }
}
