namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>What a hit does to a mob, and what mobs do at the tower and when they die.</summary>
public abstract partial class BaseGameRule
{
    private readonly List<(ConstCard Card, int Value)> projEnchants = [];

    /// <param name="player">Whose road it is.</param>
    /// <param name="mob">The mob.</param>
    /// <param name="projectile">What hits it.</param>
    /// <param name="mobSelector">The mobs around.</param>
    /// <param name="atkUsn">Serial of the attacking unit; 0 for none.</param>
    /// <param name="chainIndex">How many mobs a chain hit before.</param>
    protected void MobAttacked(
        PlayerData player,
        MobData mob,
        ProjectileLocalData projectile,
        MobSelector mobSelector,
        int atkUsn,
        int chainIndex
    )
    {
        if (mob.Hp <= 0)
            return;

        var constProj = projectile.ConstProj;
        var attacker = GameData.GetPlayer(projectile.AttackerTeam);
        var (damage, result) = (projectile.Damage, projectile.DamageResultType);
        // Prepared for the aimed mob alone; all others make of it what they are.
        if (!result.HasFlag(DamageResultType.ModifiedDamage) || constProj.TargetType == TargetType.Mob && mob.SnMob != projectile.Target)
        {
            (damage, result) = mob.GetModifiedDamage(
                new DamageInput
                {
                    ConstProj = constProj,
                    Damage = projectile.DamageRaw,
                    AddDamage = projectile.AddDmg,
                    CriticalRate = projectile.CriticalRate,
                    CriticalDmg = projectile.CriticalDmg,
                    InstanceDeathRate = GameRuleHelper.GetInstanceDeathRateBp(constProj.InstantDeath, projectile.EnchantList, mob),
                    Mastery = attacker?.MasterySummary,
                    DamageUpOver50 = projectile.RuneDamageUpOver50,
                    BossDmgUp = projectile.RuneSpBossDmgUp,
                },
                player.World.Road.Random
            );
        }

        if (result.HasFlag(DamageResultType.InstanceDeath))
        {
            mob.InstantDeath(constProj, projectile.AttackerTeam, atkUsn, constProj.IdCard);
            return;
        }

        if (projectile.EnchantList.Count > 0 || projectile.DebuffMobHeal >= 1 || chainIndex > 0 || HasAfterHitAction(projectile))
            throw new NotImplementedException();

        projEnchants.Clear();
        var critical = result.HasFlag(DamageResultType.Critical);
        mob.Attacked(constProj, damage, projectile.BuffValue, critical, projEnchants, projectile.AttackerTeam, atkUsn);
    }

    /// <summary>A mob strikes the tower.</summary>
    protected virtual void OnMobAttack(int idUser, MobData mob)
    {
        var player = GameData.GetPlayer(idUser) ?? throw new LogicException("Player 를 찾을 수 없음", -75056);
        var tower = player.World.Tower.GetSyncData();
        if (tower.ImmuneTick >= CurrentTick)
            return;

        var oldHp = tower.Hp;
        tower.Hp -= mob.ConstMob.AtkDamage;
        OnTowerAttacked(player, oldHp, tower.Hp);
    }

    protected virtual int GetManaOnMobDied(MobData mob, int wave) => mob.RewardMana * GameData.MobKillManaRate;

    /// <param name="idUser">Whose road it was.</param>
    /// <param name="mob">The mob.</param>
    /// <param name="critical">By a critical hit.</param>
    /// <param name="attackerTeam">Who gets the credit.</param>
    /// <param name="wavePerRound">For modes in which rounds matter.</param>
    /// <param name="atkUsn">Serial of the unit that did it.</param>
    protected virtual void OnMobDie(int idUser, MobData mob, bool critical, TeamType attackerTeam, int wavePerRound, int atkUsn)
    {
        var player = GameData.GetPlayer(idUser) ?? throw new LogicException("Player 를 찾을 수 없음", -75044);
        GainMana(player, GetManaOnMobDied(mob, GameData.Wave));
        if (mob.ConstMob is { SpawnMobId: not 0, SpawnMobCnt: > 0 } constMob)
            SpawnConsequenceSpawnMob(
                player,
                mob,
                ConstCommon.on_mob_die_spawn_delay,
                constMob.SpawnMobId,
                ConstCommon.on_mob_die_spawn_pos_var,
                constMob.SpawnMobCnt
            );

        var killer = GameData.GetPlayer(attackerTeam);
        if (critical && killer != null)
            GainMana(killer, killer.GetMasteryPoint(MasteryBuffKey.add_mana_on_kill_by_critical));

        var record = RecordManager.Get((killer ?? player).IdUser);
        if (mob.ConstMob.MobType == MobType.Boss)
            record.kill_mob_boss++;
        else
            record.kill_mob++;
    }

    /// <summary>Mana, pushes, splashes, critical actions and rune buffs that follow a hit.</summary>
    private static bool HasAfterHitAction(ProjectileLocalData projectile)
    {
        var constProj = projectile.ConstProj;
        var card = constProj.GetConstCard();
        return constProj.GainManaOnHit >= 1
            || constProj.ProjExtraActionOnHitMob is { ProjExtraActionType: not ProjExtraActionType.None }
            || card.PushMobRate > 0
            || card.CriticalActionType != CriticalActionType.None
            || projectile.RuneBuffType != BuffType.None;
    }
}
