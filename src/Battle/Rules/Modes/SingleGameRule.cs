namespace Vorn.Tiel.Host.GameRule;

using System.Collections.Generic;
using System.Numerics;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Utils;

/// <summary>One player against endless waves, without opponent.</summary>
public sealed class SingleGameRule : BaseGameRule
{
    private const int ActiveDelay = 500;

    /// <summary>In sudden death a tower with so few lives does not see another wave.</summary>
    private const int SuddenDeathTowerHp = 2;

    private readonly PlayerData player;
    private readonly MobSelector mobSelector;
    private readonly List<int> selectUnitList = [];
    private bool isBossWave;

    public SingleGameRule(GameData data, ManagedRandom? hostRandom)
        : base(data, hostRandom)
    {
        if (Mode != RuleType.Single)
            throw new HostException("게임 모드 불일치", -75031);

        var players = data.GetPlayerEnumerable();
        player = players.Length > 0 ? players[0] : throw new HostException("플레이어 정보가 없음", -75028);
        mobSelector = new MobSelector(player.World.Road);
    }

    public override int RoadSegment => 13;
    public override int WidthRoadToBoard => 125000;
    public override int HeightRoadToBoard => 125000;

    public override PlayerData GetPlayer(int idUser) => player;

    public override PlayerData? GetOpPlayer(int idUser) => null;

    public override MobSelector GetMobSelector(int idUser) => mobSelector;

    public override Vector2 RoadIndexToVector2(int roadIndex) => GetPlaceAroundBoard(roadIndex, 0, -75070);

    protected override void DoProcess(int currentTick)
    {
        // What others left behind in the moment in which the boss's wave began comes now; clients hear of such mobs even later.
        if (isBossWave)
            ConsumeMobs(player, CurrentWave, int.MaxValue);
        ProcessLocalSchedule(currentTick);
        ProcessProjectile(player, mobSelector, currentTick);
        ProcessRicochetHostProj(player);
        ProcessObstacle(player, mobSelector, currentTick);
        Floor.ProcessFloorBuffState(player);

        player.World.PreProcessAttack();
        foreach (var unit in player.World.Board.GetUnitEnumerable())
        {
            if (unit.IsActive())
                ProcessAttack(player, player.World, mobSelector, unit, LastTick, currentTick);
        }

        player.World.Road.ProcessRoadBuff(player, mobSelector, currentTick);
        player.World.PostProcessAttack();

        // A shot at close range may hit in the same step.
        ProcessProjectile(player, mobSelector, currentTick);
        ProcessRicochetHostProj(player);
        Floor.ProcessFloorBuffState(player);
        ProcessJob(player, LastTick, currentTick);
    }

    protected override void DoOnNewWave(int newWave, int newWaveStartTick)
    {
        base.DoOnNewWave(newWave, newWaveStartTick);
        if (GameRuleHelper.IsSuddenDeath(Mode, newWave, WavePerRound) && player.World.Tower.Hp <= SuddenDeathTowerHp)
            EndGame();
        if (IsEnded)
            return;

        GenerateWaveMob(newWave, newWaveStartTick);
        if (HostMode)
            player.World.Road.OnChangeMobsSyncData();
    }

    protected override void OnTowerAttacked(PlayerData player, int oldHp, int newHp)
    {
        if (newHp <= 0 || GameRuleHelper.IsSuddenDeath(Mode, GameData.Wave, WavePerRound))
            EndGame();
    }

    protected override void GenerateDeathOverTimeBomb(int bombCount) => GenerateDeathOverTimeBomb(player, bombCount, selectUnitList);

    private void GenerateWaveMob(int newWave, int waveStartTick)
    {
        var wave = ConstWave.GetData(GetCurrentWaveSet(), newWave, WavePerRound);
        var beginTick = waveStartTick + GameRuleHelper.GetWaveMobCreateDelay(Mode, newWave, WavePerRound) + ActiveDelay;
        isBossWave = wave.Boss;
        if (wave.Boss)
        {
            var leftHp = ConsumeMobs(player, newWave, int.MaxValue);
            if (HostMode)
                GenerateBoss(newWave, beginTick, leftHp);
            return;
        }

        if (!HostMode)
            return;

        foreach (var (tick, idMob) in wave.Mobs)
        {
            AddWaveMob(player, idMob, newWave, beginTick + tick, MobCreateType.Rule);
        }
    }

    private void GenerateBoss(int newWave, int tick, long leftHp)
    {
        var idBoss = GameData.NextIdBoss;
        var (round, _) = GameRuleHelper.WaveToRoundInfo(Mode, newWave, WavePerRound);
        GameData.SetNextBossId(round + 1, SelectBoss(IdBand, round + 1));
        if (CreateMobRecord(idBoss, newWave, tick, MobCreateType.Boss) is not var (record, constMob))
            return;

        record.Hp += leftHp * ConstCommon.boss_consume_hp_bp / 10000;
        record.MaxHp = record.Hp;
        AddMob(player, record, constMob, true, 0);
    }
}
