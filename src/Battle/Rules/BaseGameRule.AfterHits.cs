namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>What a hit on a mob sets off: mana, pushes, frost, splashes, obstacles, critical actions and the buffs of runes.</summary>
public abstract partial class BaseGameRule
{
    /// <param name="player">Whose road it is.</param>
    /// <param name="attacker">Whose unit it was, if anybody's.</param>
    /// <param name="mob">The mob, perhaps dead by now.</param>
    /// <param name="mobSelector">The mobs around.</param>
    /// <param name="hit">What hit it.</param>
    /// <param name="damage">What it took.</param>
    /// <param name="critical">By a critical hit.</param>
    private void OnMobHit(
        PlayerData player,
        PlayerData? attacker,
        MobData mob,
        MobSelector mobSelector,
        in MobHit hit,
        int damage,
        bool critical
    )
    {
        var constProj = hit.ConstProj;
        var card = constProj.GetConstCard();
        if (constProj.GainManaOnHit >= 1)
            attacker?.World.GainManaOnHit(constProj.GainManaOnHit, mob.SnMob, mob.Pos);
        if (mob.Hp > 0)
        {
            PushOnHit(mob, card, player.World.Road.Random);
            FreezeOnSlow(mob, constProj, player.World.Road.Random);
        }

        if (!hit.IsSplash)
            DoExtraActionOnMobHit(player, mob, mobSelector, hit);
        if (critical)
        {
            DoActionOnCritical(player, hit.CellIndex, card, mob, card.CriticalActionType, card.CriticalActionArg1, card.CriticalActionArg2);
            DoActionOnCritical(
                player,
                hit.CellIndex,
                card,
                mob,
                card.CriticalActionSubType,
                card.CriticalActionSubArg1,
                card.CriticalActionSubArg2
            );
        }

        ProcessRuneBuff(mob, hit, damage);
    }

    private static void PushOnHit(MobData mob, ConstCard card, ManagedRandom random)
    {
        var distance = mob.ConstMob.MobType switch
        {
            MobType.Normal => card.PushDistanceMobType1,
            MobType.Big => card.PushDistanceMobType2,
            _ => 0,
        };
        if (distance > 0 && card.PushMobRate > 0 && random.Next(0, 10000) <= card.PushMobRate)
            mob.Push(-distance, card.PushMobDuration, 0, 0);
    }

    private static void FreezeOnSlow(MobData mob, ConstProjectile constProj, ManagedRandom random)
    {
        if (!mob.HasBuffType(BuffType.DebuffSlow))
            return;

        var rate = mob.ConstMob.MobType switch
        {
            MobType.Normal => constProj.FreezeOnSlowBp_Normal,
            MobType.Big => constProj.FreezeOnSlowBp_Big,
            MobType.Boss or MobType.RaidBoss => constProj.FreezeOnSlowBp_Boss,
            _ => 0,
        };
        if (GameRuleHelper.Dice(random, rate))
            mob.AddBuffState(constProj.IdCard, BuffType.Freeze, 0, 0);
    }

    /// <summary>Some shots splash over the mobs around, or leave an obstacle where they hit or kill.</summary>
    private void DoExtraActionOnMobHit(PlayerData player, MobData mob, MobSelector mobSelector, in MobHit hit)
    {
        var constProj = hit.ConstProj;
        if (
            constProj.ProjExtraActionOnHitMob
                is not {
                    ProjExtraActionType: not ProjExtraActionType.None,
                    ProjExtraActionBehaveType: not ProjExtraActionBehaveType.None
                } action
            || action.ProjExtraActionType == ProjExtraActionType.Die && mob.Hp > 0
            || action.BuffType != BuffType.None && !mob.HasBuffType(action.BuffType)
            || action.ActionBp > 0 && player.World.Road.Random.Next(0, 10000) > action.ActionBp
        )
            return;

        switch (action.ProjExtraActionBehaveType)
        {
            case ProjExtraActionBehaveType.SplashAttack:
                SplashAttack(player, mob, mobSelector, hit, action);
                break;
            case ProjExtraActionBehaveType.CreateObstacle:
                var obstacle = constProj.ConstObstacle!;
                var owner = hit.AttackerTeam != player.Team ? GetOpPlayer(player.IdUser) ?? player : player;
                CreateObstacle(
                    CurrentTick,
                    player.IdUser,
                    mob.Pos,
                    obstacle.SearchDistance,
                    hit.DamageRaw,
                    obstacle,
                    hit.AttackerTeam,
                    0,
                    0,
                    owner.IdUser
                );
                break;
            default:
                throw new ArgumentOutOfRangeException(nameof(hit), action.ProjExtraActionBehaveType, null);
        }
    }

    /// <summary>The mob that was hit is splashed too, if it still lives.</summary>
    private void SplashAttack(PlayerData player, MobData mob, MobSelector mobSelector, in MobHit hit, ProjExtraActionOnHitMob action)
    {
        var damage = action.DamageBp < 1 ? hit.DamageRaw : (int)((long)hit.DamageRaw * action.DamageBp / 10000);
        var pos = mob.Pos;
        foreach (var victim in mobSelector.FindRange(pos - action.SplashArea, pos + action.SplashArea))
        {
            if (victim.Hp <= 0)
                continue;

            var splash = new MobHit
            {
                ConstProj = hit.ConstProj,
                AttackerTeam = hit.AttackerTeam,
                AtkUsn = hit.AtkUsn,
                CellIndex = hit.CellIndex,
                IsSplash = true,
                Damage = damage,
                DamageRaw = damage,
            };
            MobAttacked(player, victim, mobSelector, splash);
        }

        OnMobAddAttacked(player.IdUser, hit.ConstProj.IdCard, pos);
    }

    private void DoActionOnCritical(
        PlayerData player,
        int cellIndex,
        ConstCard card,
        MobData mob,
        CriticalActionType actionType,
        int arg1,
        int arg2
    )
    {
        switch (actionType)
        {
            case CriticalActionType.ManaUpIfPoisonMob:
                if (mob.HasBuffType(BuffType.DebuffPoison))
                    player.World.GainManaOnHit(arg1, mob.SnMob, mob.Pos);
                break;
            case CriticalActionType.PushMob:
                if (CanPushMobOnCritical(card, mob))
                    mob.Push(-arg1, arg2, 0, 0);
                break;
            case CriticalActionType.SpeedUp:
                if (
                    FindAttacker(player, cellIndex, card) is { } unit
                    && !unit.HasBuffState(StateLocalData.ToBuffKey(BuffType.BuffSpeedUpEx, card.IdCard))
                )
                {
                    unit.AddBuffState(BuffType.BuffSpeedUpEx, arg1, arg2);
                    if (
                        player.CardRunes.GetRuneValue(
                            player.Deck.CardStats,
                            card.IdCard,
                            RuneBuffKey.rune_sp_burst_critical_dmg_add,
                            out var damageUp
                        )
                    )
                        unit.AddBuffState(BuffType.BuffCriticalDmgRateUp, damageUp, arg2);
                }

                break;
            case CriticalActionType.AddBoardBuffScore:
                player.World.Board.Scores.AddCriticalHit(card);
                break;
            case CriticalActionType.RuneSpeedUp:
                if (
                    FindAttacker(player, cellIndex, card) is { } runeUnit
                    && runeUnit.GetRuneValue(RuneBuffKey.rune_sp_burst_rate_on_crit) is > 0 and var rate
                    && player.World.Road.Random.Next(0, 10000) < rate
                )
                    runeUnit.AddBuffState(BuffType.BuffSpeedUpEx, arg1, arg2);
                break;
        }
    }

    /// <summary>The unit that fired, unless it left or changed meanwhile.</summary>
    private static UnitData? FindAttacker(PlayerData player, int cellIndex, ConstCard card) =>
        player.World.Board.GetCells(cellIndex) is { } unit && unit.IdCard == card.IdCard && unit.Star == card.Star ? unit : null;

    private static bool CanPushMobOnCritical(ConstCard card, MobData mob) =>
        mob.MobState is MobState.Normal or MobState.Died
        && card.CriticalActionArg3 switch
        {
            1 => mob.ConstMob.MobType == MobType.Normal,
            2 => mob.ConstMob.MobType is MobType.Normal or MobType.Big,
            _ => true,
        };

    /// <summary>Nothing stuns a boss this way.</summary>
    private static void ProcessRuneBuff(MobData mob, in MobHit hit, int damage)
    {
        if (hit.RuneBuffType != BuffType.None && !(hit.RuneBuffType == BuffType.Stun && mob.ConstMob.MobType == MobType.Boss))
            mob.AddBuffState(
                hit.ConstProj.IdCard,
                hit.RuneBuffType,
                (int)((long)damage * hit.RuneBuffDamageRate / 10000),
                hit.RuneBuffDuration
            );
    }
}
