namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using System.Runtime.InteropServices;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>What a hit does to a mob: damage by the mob's state, buffs, and curses that may heal it instead.</summary>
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
        var preparedForOther = constProj.TargetType == TargetType.Mob && mob.SnMob != projectile.Target;
        MobAttacked(
            player,
            mob,
            mobSelector,
            new MobHit
            {
                ConstProj = constProj,
                AttackerTeam = projectile.AttackerTeam,
                AtkUsn = atkUsn,
                CellIndex = projectile.CellIndex,
                Target = projectile.Target,
                Result = preparedForOther ? DamageResultType.Normal : projectile.DamageResultType,
                Damage = Reduce(projectile.Damage),
                DamageRaw = Reduce(projectile.DamageRaw),
                AddDmg = Reduce(projectile.AddDmg),
                CriticalRate = projectile.CriticalRate,
                CriticalDmg = Reduce(projectile.CriticalDmg),
                InstanceDeathRate = GameRuleHelper.GetInstanceDeathRateBp(
                    constProj.InstantDeath,
                    projectile.EnchantList,
                    mob,
                    attacker?.CardRunes,
                    attacker?.Deck.CardStats
                ),
                BuffValue = projectile.BuffValue,
                Enchants = CollectionsMarshal.AsSpan(projectile.EnchantList),
                RuneBuffType = projectile.RuneBuffType,
                RuneBuffDamageRate = projectile.RuneBuffDamageRate,
                RuneBuffDuration = projectile.RuneBuffDuration,
                RuneDamageUpOver50 = projectile.RuneDamageUpOver50,
                RuneSpBossDmgUp = projectile.RuneSpBossDmgUp,
                DebuffMobHeal = projectile.DebuffMobHeal,
            }
        );

        int Reduce(int value)
        {
            for (var i = 0; i < chainIndex; i++)
                value -= (int)((long)value * constProj.ChainDamageReduceBp / 10000);
            return value;
        }
    }

    private void MobAttacked(PlayerData player, MobData mob, MobSelector mobSelector, in MobHit hit)
    {
        var attacker = GameData.GetPlayer(hit.AttackerTeam);
        var constProj = hit.ConstProj;
        var (damage, result) = (hit.Damage, hit.Result);
        if ((result & DamageResultType.ModifiedDamage) == 0)
        {
            (damage, result) = mob.GetModifiedDamage(
                new DamageInput
                {
                    ConstProj = constProj,
                    Damage = hit.DamageRaw,
                    AddDamage = hit.AddDmg,
                    CriticalRate = hit.CriticalRate,
                    CriticalDmg = hit.CriticalDmg,
                    InstanceDeathRate = hit.InstanceDeathRate,
                    Mastery = attacker?.MasterySummary,
                    DamageUpOver50 = hit.RuneDamageUpOver50,
                    BossDmgUp = hit.RuneSpBossDmgUp,
                },
                player.World.Road.Random
            );
        }

        var critical = (result & DamageResultType.Critical) != 0;
        if ((result & DamageResultType.InstanceDeath) != 0)
        {
            mob.InstantDeath(constProj, hit.AttackerTeam, hit.AtkUsn, constProj.IdCard);
        }
        else
        {
            var buffValue = GetBuffValue(hit, attacker, damage);
            CollectEnchants(attacker, hit.Enchants);
            var healed = !GameRuleHelper.IsPureBuff(constProj) && HealInstead(player, mob, hit, ref damage);
            mob.Attacked(constProj, damage, buffValue, critical, CollectionsMarshal.AsSpan(projEnchants), hit.AttackerTeam, hit.AtkUsn);
            if (healed)
                return;
        }

        OnMobHit(player, attacker, mob, mobSelector, hit, damage, critical);
    }

    private static int GetBuffValue(in MobHit hit, PlayerData? attacker, int damage)
    {
        var constProj = hit.ConstProj;
        long value = hit.BuffValue;
        if (constProj.BuffValueIsDamageMultiplier)
            value = value * damage / 10000;
        if (constProj.BuffType is BuffType.DebuffFire or BuffType.DebuffPoison && attacker != null)
        {
            attacker.CardRunes.GetRuneValue(attacker.Deck.CardStats, constProj.IdCard, RuneBuffKey.rune_dmg_up, out var damageUp);
            value = value * (10000 + damageUp) / 10000;
        }

        return (int)Math.Min(value, int.MaxValue);
    }

    private void CollectEnchants(PlayerData? attacker, ReadOnlySpan<ConstCard> enchants)
    {
        projEnchants.Clear();
        foreach (var card in enchants)
        {
            var slow = 0;
            if (card.EnchantProjType == BuffType.DebuffSlow)
                attacker?.CardRunes.GetRuneValue(attacker.Deck.CardStats, card.IdCard, RuneBuffKey.rune_near_slow, out slow);
            projEnchants.Add((card, card.EnchantProjValue + slow));
        }
    }

    /// <summary>Curses on the shot strengthen it, or heal the mob; a debuff on the shooter heals always.</summary>
    /// <returns>Whether the mob was healed. Then the hit does no damage.</returns>
    private bool HealInstead(PlayerData player, MobData mob, in MobHit hit, ref int damage)
    {
        var random = player.World.Road.Random;
        var healed = false;
        // A splash carries no curse.
        if (hit.Target > 0)
        {
            foreach (var card in hit.Enchants)
            {
                if (card.EnchantProjType == BuffType.CurseBerserk && random.Next(0, 10000) < card.EnchantProjRandom)
                    damage = (int)Math.Min(damage + (long)damage * card.EnchantProjValue / 10000, int.MaxValue);
                if (card.EnchantProjType != BuffType.CurseHeal || healed)
                    continue;

                var rate = GetCurseHealRate(player, card);
                healed = rate >= 0 && random.Next(0, 10000) < rate;
                if (healed)
                    Heal(card.EnchantProjValue, hit, ref damage);
            }
        }

        if (!healed && hit.DebuffMobHeal >= 1)
        {
            Heal(hit.DebuffMobHeal, hit, ref damage);
            healed = true;
        }

        return healed;

        void Heal(int bp, in MobHit hit, ref int damage)
        {
            mob.DoHeal((long)damage * bp / 10000, false);
            damage = 0;
            // The damage that was booked when the shot was aimed will not come.
            if (mob.SnMob == hit.Target && GameRuleHelper.EnablePreAttack(hit.ConstProj.GetConstCard(), hit.ConstProj))
                mob.CancelPreAttacked(hit.Damage);
        }
    }

    /// <summary>The units on the board that cursed the shot count.</summary>
    private int GetCurseHealRate(PlayerData player, ConstCard card) =>
        GameRuleHelper.GetCurseRate(card, GetOpPlayer(player.IdUser)?.World.Board.GetUnitCount(card.IdCard) ?? 0);

    /// <summary>The numbers of one hit on one mob.</summary>
    private readonly ref struct MobHit
    {
        public required ConstProjectile ConstProj { get; init; }
        public required TeamType AttackerTeam { get; init; }
        public required int AtkUsn { get; init; }

        /// <summary>Where the attacking unit stands.</summary>
        public required int CellIndex { get; init; }

        /// <summary>What the projectile was aimed at; 0 for a splash, which splashes no further.</summary>
        public int Target { get; init; }
        public bool IsSplash { get; init; }
        public DamageResultType Result { get; init; }
        public required int Damage { get; init; }

        /// <summary>Before the aimed mob changed it.</summary>
        public required int DamageRaw { get; init; }
        public int AddDmg { get; init; }
        public int CriticalRate { get; init; }
        public int CriticalDmg { get; init; }
        public int InstanceDeathRate { get; init; }
        public int BuffValue { get; init; }
        public ReadOnlySpan<ConstCard> Enchants { get; init; }
        public BuffType RuneBuffType { get; init; }
        public int RuneBuffDamageRate { get; init; }
        public int RuneBuffDuration { get; init; }
        public int RuneDamageUpOver50 { get; init; }
        public int RuneSpBossDmgUp { get; init; }
        public int DebuffMobHeal { get; init; }
    }
}
