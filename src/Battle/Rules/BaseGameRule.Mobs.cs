namespace Vorn.Tiel.Host.GameRule;

using System;
using System.Collections.Generic;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

/// <summary>How mobs come onto a road, and which boss comes next.</summary>
public abstract partial class BaseGameRule
{
    private const int MaxBossDraws = 10;

    private int lastSelectedBoss;

    /// <summary>Every mob passes through here, whatever creates it.</summary>
    public MobData AddMob(PlayerData player, MobSyncData mobSyncData, ConstMob constMob, bool addIntervalDelay, long extraHP)
    {
        SetMobHp(player, mobSyncData, constMob);
        mobSyncData.PredictHp += extraHP;
        mobSyncData.Hp += extraHP;
        return PlaceMob(player, mobSyncData, addIntervalDelay);
    }

    /// <summary>A mob that moves to another road as it is.</summary>
    protected MobData AddMobHp(PlayerData player, MobSyncData mobSyncData, long hp, long maxHp)
    {
        mobSyncData.Hp = hp;
        mobSyncData.PredictHp = hp;
        mobSyncData.MaxHp = maxHp;
        return PlaceMob(player, mobSyncData, false);
    }

    public void SpawnConsequenceSpawnMob(PlayerData player, MobData mob, int delay, int idSpawnMob, int posVar, int count)
    {
        var offset = -posVar * (count / 2);
        for (var i = 0; i < count; i++, offset += posVar)
        {
            if (CreateMobRecord(idSpawnMob, GameData.Wave, CurrentTick + delay, MobCreateType.MobSpawn) is not var (record, constMob))
                continue;

            record.Pos = Math.Clamp(mob.Pos + offset, 0, RoadDistance);
            record.Spawner = mob.SnMob;
            AddMob(player, record, constMob, false, 0);
        }
    }

    /// <inheritdoc cref="GameRuleHelper.CreateMobSyncData"/>
    protected (MobSyncData Record, ConstMob ConstMob)? CreateMobRecord(int idMob, int wave, int tick, MobCreateType createType) =>
        GameRuleHelper.CreateMobSyncData(GameMode, idMob, wave, IdBand, tick, createType);

    /// <summary>Puts a mob of a wave on a road, unless it does not belong to the players' band.</summary>
    protected void AddWaveMob(PlayerData player, int idMob, int wave, int tick, MobCreateType createType, long extraHp = 0)
    {
        if (CreateMobRecord(idMob, wave, tick, createType) is var (record, constMob))
            AddMob(player, record, constMob, true, extraHp);
    }

    protected virtual long GetMobHpFromRune(PlayerData player, long hp) => hp;

    protected virtual long GetMobHpFromMastery(PlayerData player, long mobHp, MobType mobType) =>
        player.GetMasteryPoint(MasteryBuffKey.spawn_mob_hp_down) is >= 1 and var bp ? mobHp - mobHp * bp / 10000 : mobHp;

    /// <summary>Credits the damage to the card, for the statistics of the deck.</summary>
    protected virtual void OnMobDamaged(int idUser, MobData mob, long realDamage, long damage, TeamType atkTeam, int atkIdCard)
    {
        if (GetPlayer(idUser) is { } player && !RecordDamagePerIdCard(player, damage, atkIdCard))
            player.Deck.RecordDamagePerCard(damage, atkIdCard);
    }

    /// <returns>Whether the player brought the card.</returns>
    protected bool RecordDamagePerIdCard(PlayerData player, long damage, int atkIdCard)
    {
        if (atkIdCard == 0)
            throw new LogicException($"공격자 정보가 없어서 데미지를 기록 할 수 없음.  atk id card : {atkIdCard}", -75463);

        var summonee = player.World.Tower.ConstCard
            is { TowerSkillType: TowerSkillType.SummonTowerSummoneeIncTowerSummoneeBuffLevel, TowerSkill.SummoneeCardId: var idSummonee }
            ? idSummonee
            : 0;
        if (atkIdCard != summonee && player.Deck.GetSlotByCard(player.Deck.CardStats.GetOriginIdCard(atkIdCard)) == null)
        {
            HostLogger.Log(LogLevel.Debug, "damage를 기록할 대상이 deck에 있는 대상이 아님");
            return false;
        }

        player.Deck.RecordDamagePerCard(damage, atkIdCard);
        return true;
    }

    protected virtual IReadOnlyList<int> GetListIdBoss(int idBand, int round) => ConstTableHelper.GetListIdBoss(idBand, round);

    /// <summary>Draws the boss of a round, mostly another one than the last.</summary>
    protected int SelectBoss(int idBand, int round)
    {
        var bosses = GetListIdBoss(idBand, round);
        if (bosses.Count == 0)
            throw new HostException($"선택 가능한 Boss id_mob이 없음. (id band: {idBand})", -75072);

        var boss = bosses[0];
        if (bosses.Count > 1)
        {
            boss = lastSelectedBoss;
            for (var draw = 0; draw < MaxBossDraws && boss == lastSelectedBoss; draw++)
                boss = bosses[HostRandom.Next(bosses.Count)];
        }

        lastSelectedBoss = boss;
        RecordManager.AddBoss(boss);
        return boss;
    }

    /// <summary>A boss swallows the mobs of earlier waves that are on the road.</summary>
    /// <param name="player">Whose road.</param>
    /// <param name="newWave">The boss's wave.</param>
    /// <param name="activeBefore">Mobs that came later are spared.</param>
    /// <returns>The life that they had left.</returns>
    protected static long ConsumeMobs(PlayerData player, int newWave, int activeBefore)
    {
        long hp = 0;
        foreach (var mob in player.World.Road.GetMobDataEnumerable())
        {
            if (mob.MobState != MobState.Normal || mob.Wave >= newWave || mob.ActiveTick >= activeBefore)
                continue;

            hp += mob.Hp;
            mob.Consumed();
        }

        return hp;
    }

    private void OnBelialBuff(PlayerData player, BuffType buffType, int buffValue)
    {
        player.World.Board.BelialBuffType = buffType;
        player.World.Board.BelialBuffValue = buffValue;
    }

    private void SetMobHp(PlayerData player, MobSyncData record, ConstMob constMob)
    {
        var hp = record.MaxHp != 0 ? record.MaxHp : constMob.Hp;
        if (constMob.MobType != MobType.RaidBoss)
            hp = GetMobHpFromRune(player, hp);
        hp = GetMobHpFromMastery(player, hp, constMob.MobType);
        record.MaxHp = hp;
        record.PredictHp = hp;
        record.Hp = hp;
    }

    private MobData PlaceMob(PlayerData player, MobSyncData record, bool addIntervalDelay)
    {
        record.LastPos = record.Pos;
        var mob = player.World.Road.AddMob(GameData.GetNewSnMob(), record, addIntervalDelay);
        mob.GetSpecialLogic()?.SetHostData(this, player);
        return mob;
    }
}
