namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Linq;
using global::System.Numerics;
using Google.Protobuf;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;

/// <summary>What is shown between the boards: mobs on their way, bosses, shots, and what lies on the road.</summary>
public sealed class RoadViewTests : FieldBench
{
    private const int Mob = 1001;
    private const int Boss = 4003;

    [Fact]
    public void A_mob_waits_unseen_walks_its_road_and_leaves_its_object_to_the_next_of_its_kind()
    {
        OpenField();
        Put(1, Mob);
        Step();
        Assert.Equal((false, -3.625f), (Shown(1)!.IsRunning, Shown(1)!.Transform.Position.Z));

        Step(3000);
        var view = Shown(1)!;
        Assert.True(view.IsRunning && view.Transform.Position.Z > -3);
        Assert.True(Vector3.Distance(Vector3.UnitZ, view.Transform.Forward) < 0.01f, "It looks where it goes.");

        Change(static state => state.Player01.World.Road.Mobs.Remove(1));
        Put(2, Mob);
        Step(1500);
        Assert.Equal((null, view, true), (Shown(1), Shown(2), view.IsRunning));
    }

    [Fact]
    public void Who_burns_to_death_is_shown_without_hit_points()
    {
        OpenField();
        Put(1, Mob);
        Step(3000);
        var burnt = Shown(1)!;
        Assert.True(burnt.Hp > 0);
        burnt.MobData!.AddBuffState(0, BuffType.DebuffFire, (int)burnt.Hp, 3000);
        for (var i = 0; i < 80 && burnt.State.CurrentValue != (int)MobState.Died; i++)
            Step();
        Assert.Equal((MobState.Died, 0L), ((MobState)burnt.State.CurrentValue, burnt.Hp));
    }

    [Theory]
    [InlineData(Mob, "Spawn")]
    [InlineData(Boss, "Spawn_Boss_01")]
    public void Nobody_walks_before_the_arrival_was_seen_to_its_end(int id, string arrival)
    {
        OpenField();
        Put(1, id);
        do Step();
        while (!Shown(1)!.IsRunning);
        var animator = Shown(1)!.Object.GetComponent<Animator>()!;
        Step(300);
        Assert.Equal(arrival, animator.Playing!.Name);
        Step(1500);
        Assert.Equal("Move", animator.Playing!.Name);
    }

    [Fact]
    public void Bosses_that_walk_close_together_are_shown_apart_as_long_as_both_live()
    {
        OpenField();
        Put(1, Boss, 500_000);
        Put(2, Boss, 480_000);
        Step(4000);
        Assert.Equal(20_000, Shown(1)!.Position - Shown(2)!.Position, 2000d);
        Assert.True(GetGap(1, 2) > 80_000, $"They are {GetGap(1, 2)} apart.");

        Change(static state => state.Player01.World.Road.Mobs.Remove(1));
        Step(6000);
        Assert.Equal(Shown(2)!.Position, Shown(2)!.PositionController!.WorldPosition, 3000d);
    }

    [Fact]
    public void A_boss_that_takes_over_the_object_of_another_keeps_its_distance_too()
    {
        OpenField();
        Put(1, Boss, 500_000);
        Step(4000);
        var first = Shown(1)!;
        Change(static state => state.Player01.World.Road.Mobs.Remove(1));
        Put(2, Boss, 500_000);
        Put(3, Boss, 480_000);
        Step(4000);
        Assert.Contains(first, new[] { Shown(2), Shown(3) });
        Assert.True(GetGap(2, 3) > 80_000, $"They are {GetGap(2, 3)} apart.");
    }

    [Fact]
    public void A_shot_leaves_at_its_tick_rises_and_comes_down_with_its_hit()
    {
        OpenField();
        var factory = Get<ProjectileFactory>();
        var (start, end) = (Vector3.Zero, new Vector3(4, 0, 0));
        factory.CreateProjectileWithTick(2001, start, end, Tick + 300, Tick + 900, 0, null, null, FactionType.Ally, true);
        var shot = Entities.Object.GetComponentInChildren<ProjectileEntity>(true)!;
        Step(200);
        Assert.False(shot.Object.IsActive);
        Step(400);
        Assert.True(shot.Transform.Position is { X: > 1.5f and < 2.5f, Y: > 0.2f }, $"{shot.Transform.Position}");
        Step(300);
        Assert.Equal(end, shot.Transform.Position);
        Step(600);
        Assert.Equal((0, 1), (factory.ProjCount, factory.CacheCount));
    }

    /// <summary>An awakened volley, and shots at those behind: the rules add them to the one that the unit has aimed.</summary>
    [Theory]
    [InlineData(14027, 4)]
    [InlineData(14004, 2)]
    public void A_unit_that_fires_several_shots_at_once_is_seen_to_fire_each(int card, int count)
    {
        OpenField();
        Put(1, Mob);
        Put(2, Mob);
        var shots = new global::System.Collections.Generic.List<ProjectileEntity>();
        Get<ProjectileSystem>().OnProjectileCreated.Subscribe(shots.Add);
        Summon(7, card);
        Summon(7, card, faction: FactionType.Enemy);
        for (var i = 0; i < 80 && !shots.Any(static s => s.RefSn != 0); i++)
            Step();
        var volley = shots.Where(static s => s.RefSn != 0).ToList();
        Assert.Equal(count, volley.Count);
        Step(500);
        Assert.All(volley, static shot => Assert.True(shot.HitTick == 0 || shot.ShotTick > 0));
    }

    [Fact]
    public void A_shot_at_the_other_players_road_is_shown_once_and_by_who_shot_it()
    {
        OpenField();
        Put(1, Mob, faction: FactionType.Enemy);
        var shots = new global::System.Collections.Generic.List<ProjectileEntity>();
        Get<ProjectileSystem>().OnProjectileCreated.Subscribe(shots.Add);
        Summon(7, 14010);
        Summon(7, 11010, faction: FactionType.Enemy);
        Step(6000);
        Assert.InRange(shots.Count, 3, 5);
        Assert.All(shots, static shot => Assert.Equal(FactionType.Ally, shot.Faction));
    }

    [Fact]
    public void Where_bosses_come_one_after_the_other_the_sign_counts_to_the_next_and_then_shows_who_is_there()
    {
        OpenField(GameMode.challenge_boss_rush_01, static state => state.NextIdBoss = 4002);
        GoTo(1);
        Assert.Equal((4002, true), (Main.BossId.CurrentValue, Main.RemainedSecToBossAppear.CurrentValue is > 5 and < 30));
        GoTo(3);
        Put(7, 4003);
        Step(1000);
        Assert.Equal((4003, true), (Main.BossId.CurrentValue, Main.RemainedSecToBossAppear.CurrentValue <= 0));
        Change(static state => state.Player01.World.Road.Mobs.Remove(7));
        Step(200);
        Assert.Equal((4002, true), (Main.BossId.CurrentValue, Main.RemainedSecToBossAppear.CurrentValue is > 5 and < 15));

        void GoTo(int wave)
        {
            var start = Tick;
            Change(state => (state.Wave, state.WaveStartTick) = (wave, start));
            Step(200);
        }
    }

    /// <param name="lost">Hearts.</param>
    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void A_tower_falls_with_the_heart_that_decides_the_last_round(int lost, bool falls)
    {
        OpenField();
        var tower = Ally.WorldEntity.TowerEntity!;
        var hasFallen = false;
        using var deeds = tower.OnInnerEvent.Subscribe(deed => hasFallen |= deed == TowerEntity.InnerEvent.Die);
        tower.OnSuddenDeath();
        Change(state => state.Player01.World.Tower.Hp -= lost);
        Step();
        Main.OnGameEnd(RuleType.Pvp, Enemy.Id);
        Assert.Equal(falls, hasFallen);
    }

    [Fact]
    public void A_tower_is_heard_when_it_casts_its_skill()
    {
        OpenField(prepare: static state => (state.Player01.World.Tower.IdTower, state.Player01.World.Mana) = (24003, 1000));
        Step(30_000);
        using var sounds = new SoundSystem();
        Ally.WorldEntity.TowerEntity!.RequestUseSkill(0);
        Patience.WaitUntil(() => sounds.Device.Running > 0, () => Stage.Step(.016)); // it is made on another thread
    }

    [Fact]
    public void What_the_rules_plan_for_a_unit_is_shown_once()
    {
        OpenField();
        Summon(7, 14039);
        Step(800);
        var tower = Ally.WorldEntity.TowerEntity!;
        var plan = new ScheduleReduceTowerSkillCoolTime
        {
            CellIndex = 7,
            ShotTick = Tick + 300,
            HitTick = Tick + 900,
            ReduceTick = 1000,
            IdProj = 2019,
        };
        Change(state =>
            state.Schedules.Add(
                1,
                new ScheduleSyncData
                {
                    ScheduleTick = plan.HitTick,
                    DestUsn = tower.Usn,
                    ScheduleType = (int)ScheduleType.Tower,
                    EventType = (int)HostMsgType.ScheduleReduceTowerSkillCoolTime,
                    EventData = plan.ToByteString(),
                }
            )
        );
        Step();
        Assert.Equal(1, Get<ProjectileFactory>().ProjCount);
    }

    [Fact]
    public void A_mine_lies_on_the_road_until_it_is_over_and_its_end_is_seen()
    {
        OpenField();
        var obstacles = Get<ObstacleSystem>();
        LayMine(1, 1_300_000);
        var mine = Entities.Object.GetComponentInChildren<ObstacleEntity>(true)!;
        Step();
        Assert.Equal((true, 3.125f, 0f), (mine.IsRunning, mine.Transform.Position.X, MathF.Round(mine.Transform.Position.Z)));

        obstacles.Expired(1, FactionType.Ally);
        Step();
        Assert.True(mine.IsRunning);
        Step(600);
        Assert.False(mine.IsRunning);
    }

    [Fact]
    public void Of_mines_on_one_spot_one_is_seen_until_it_is_over()
    {
        OpenField();
        var obstacles = Get<ObstacleSystem>();
        LayMine(1, 1_300_000);
        LayMine(2, 1_300_100);
        LayMine(3, 1_300_200);
        LayMine(4, 1_500_000);
        Assert.Equal([1_300_000, 1_500_000], Seen());
        obstacles.Expired(1, FactionType.Ally);
        Step(600);
        Assert.Equal([1_300_100, 1_500_000], Seen());

        int[] Seen() =>
            [
                .. Entities
                    .Object.GetComponentsInChildren<ObstacleEntity>()
                    .Where(static mine => mine is { IsRunning: true, IsHidden: false })
                    .Select(static mine => mine.RoadPos)
                    .Order(),
            ];
    }

    [Fact]
    public void Whoever_comes_back_sees_how_far_a_wall_and_a_raid_boss_were_beaten()
    {
        Stage.Assets.Add(
            "phase",
            static id => new Template(
                id,
                () =>
                {
                    var effect = new SceneObject(id);
                    effect.AddComponent(new VFXEntity { IsEndless = true });
                    return effect;
                }
            )
        );
        OpenField(GameMode.raid_random_01);
        Lay(1, 1_300_000, ConstObstacle.GetData(ConstCommon.push_obstacle_01_info.IdObstacle)!, ConstCommon.push_obstacle_01_info.Hp / 4);
        Change(static state =>
        {
            var boss = GameRuleHelper.CreateMobSyncData(GameMode.raid_random_01, 6001, 1, 1, 900, MobCreateType.Rule)!.Value.Record;
            (boss.Hp, boss.PredictHp, boss.MaxHp, boss.ExtraData02) = (50_000, 50_000, 100_000, 2);
            state.Player01.World.Road.Mobs.Add(1, boss);
        });
        Step();
        Shown(1)!.Object.GetComponent<VFXPlayer>()!.Entries.Add(new VFXData { id = "Raid_Phase_2", templateAsset = "phase" });
        Step(1500);
        Assert.Equal(0.25f, Entities.Object.GetComponentInChildren<ObstacleHpController>(true)!.HPRate.CurrentValue);
        Assert.Contains(
            Stage.Scenes.Kept.Roots.SelectMany(static root => root.GetComponentsInChildren<VFXEntity>(true)),
            static effect => effect.State == VFXEntity.EState.Playing
        );
    }

    [Fact]
    public void Whoever_comes_back_sees_a_fallen_tower_lying()
    {
        OpenField(GameMode.raid_random_01, static state => state.Player01.World.Tower.Hp = 0);
        Step();
        var pose = Ally.WorldEntity.TowerEntity!.Object.GetComponentInChildren<Animator>()!.Current;
        Assert.Equal(("Die", 1), (pose.Clip?.Name, pose.NormalisedTime));
    }

    [Fact]
    public void A_fallen_tower_stays_down_when_the_partner_gives_its_player_mana()
    {
        const int board = 50;
        OpenField(
            GameMode.raid_friend_01,
            static state =>
            {
                var world = state.Player01.World;
                (world.Board.Usn, world.Tower.Hp, world.Tower.ResurrectionTick) = (board, 0, 60_000);
            }
        );
        var given = 0;
        Model.GetPlayer(1)!.World.Board.OnManaModifyEvent += (_, mana) => given += mana;
        var host = CreateHost();
        host.GetGameRule().SetSchedule(Tick + 600, board, ScheduleType.Board, new ScheduleModifyMana { IdUser = 1, Mana = 10 });
        Step(800, host);
        var pose = Ally.WorldEntity.TowerEntity!.Object.GetComponentInChildren<Animator>()!.Current;
        Assert.Equal((10, "Die"), (given, pose.Clip?.Name));
    }

    private void LayMine(int sn, int position) =>
        Lay(sn, position, ConstCard.GetData(RuleType.Pvp, 12003, ConstCard.DefaultLv)!.Projectile.ConstObstacle!);

    private void Lay(int sn, int position, ConstObstacle obstacle, int hp = 0) =>
        Get<ObstacleSystem>()
            .Create(
                sn,
                new ObstacleLocalData
                {
                    Sn = sn,
                    CreateTick = Tick,
                    Pos = position,
                    SearchDistance = 0,
                    Damage = 1,
                    Hp = hp,
                    ConstObstacle = obstacle,
                    AttackerTeam = TeamType.Team01,
                    Ref = 0,
                    OwnerIdPlayer = 1,
                },
                FactionType.Ally,
                true
            );

    [Fact]
    public void Every_card_mob_and_obstacle_of_the_tables_has_something_to_show()
    {
        OpenField();
        var log = Logged(() =>
        {
            foreach (var key in Keys())
                Assert.NotNull(Stage.Assets.InstantiateAsync(key, Entities.Transform).GetAwaiter().GetResult());
            Step();
        });
        Assert.Empty(log);

        static global::System.Collections.Generic.IEnumerable<string> Keys() =>
            [
                .. Tables.GetTableMap().GetTable<Vorn.Table.TableCard>().Select(static row => row.rid_prefab),
                .. Tables.GetTableMap().GetTable<Vorn.Table.TableMob>().Select(static row => row.rid_prefab),
                .. Tables.GetTableMap().GetTable<Vorn.Table.TableProj>().Select(static row => row.rid_prefab),
            ];
    }

    [Fact]
    public void Blows_that_fall_together_are_one_number_that_says_all_they_did()
    {
        OpenField();
        Put(1, Mob, 500_000);
        Step(1500);
        for (var i = 0; i < 3; i++)
            Shown(1)!.MobData!.DoDamage(100, false, TeamType.Team01, 11001);
        var numbers = Get<DamageTextManager>();
        Assert.Equal((1, 300L), (numbers.DamageTextCount, numbers.DamageTextSum));
    }

    [Fact]
    public void There_are_never_more_numbers_than_allowed_and_none_stays()
    {
        OpenField();
        var numbers = Add("numbers").AddComponent<DamageTextManager>();
        for (var i = 0; i < 100; i++)
            numbers.ShowDamageText(
                1 + i,
                i % 7 == 0 ? DamageTextType.Critical : DamageTextType.Normal,
                null,
                new SceneObject("mob").Transform,
                new Vector3(i % 9, 0, 0)
            );
        Assert.Equal(Get<PerformanceSetting>().MaxDamageTextCount, numbers.DamageTextCount);
        Step(1000);
        Assert.Equal(0, numbers.DamageTextCount);
    }

    private int GetGap(int first, int second) =>
        Shown(first)!.PositionController!.WorldPosition - Shown(second)!.PositionController!.WorldPosition;

    private MobEntity? Shown(int sn) => Get<MobSystem>().Find(sn);
}
