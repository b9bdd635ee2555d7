namespace Vorn.Tiel.Bench;

using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A battle at its busiest: two full boards, 60 walking mobs, 40 projectiles in flight, and buffs on everything.</summary>
internal static class BusyBattle
{
    private const int Cells = 15;
    private const int MobsPerRoad = 30;
    private const int ProjectilesPerWorld = 20;
    private const int HitsPerStep = 5;

    public static GameSyncData Create() =>
        new()
        {
            RuleType = 2,
            Tick = 60_000,
            Wave = 12,
            Player01 = CreatePlayer(1),
            Player02 = CreatePlayer(2),
        };

    /// <summary>The battle 100 ticks later: all mobs walked on, a third of the units fired, and as many shots hit.</summary>
    public static GameSyncData Step(GameSyncData battle)
    {
        var next = battle.Clone();
        next.Tick += 100;
        Step(next.Player01, next.Tick);
        Step(next.Player02, next.Tick);
        return next;
    }

    private static void Step(PlayerSyncData player, int tick)
    {
        var world = player.World;
        world.Mana += 10;
        world.Road.RandomUseCnt += HitsPerStep;
        foreach (var (sn, mob) in world.Road.Mobs)
        {
            mob.LastPos = mob.Pos;
            mob.Pos += 12_000;
            mob.UpdateTick = tick;
            if (sn % 3 == 0)
                mob.Hp -= 5_000;
        }

        for (var i = 0; i < HitsPerStep; i++)
        {
            world.Projectiles.Remove(world.LastSnProj - ProjectilesPerWorld + 1);
            world.Projectiles.Add(++world.LastSnProj, CreateProjectile(i, tick));

            var unit = world.Board.Cells[i * 3];
            unit.Target++;
            unit.NextSnProj = world.LastSnProj + 1;
            unit.NextDamage += 17;
            unit.NextDamageRaw += 11;
            unit.LastAttackTick = tick;
            unit.AttackState ^= 1;
            unit.SnAttack++;
        }
    }

    private static PlayerSyncData CreatePlayer(int team)
    {
        var world = new WorldSyncData
        {
            Mana = 500,
            LastSnProj = ProjectilesPerWorld,
            Board = new BoardSyncData(),
            Road = new RoadSyncData(),
            Tower = new TowerSyncData { Hp = 3, MaxHp = 3 },
        };
        for (var i = 0; i < Cells; i++)
        {
            var unit = new UnitSyncData
            {
                IdCard = 11_001 + i,
                Star = 1 + i % 7,
                Target = i,
                LastSnState = 2,
                CreateTick = i * 1_000,
            };
            AddStates(unit.States);
            world.Board.Cells.Add(i, unit);
        }

        for (var i = 1; i <= MobsPerRoad; i++)
        {
            var mob = new MobSyncData
            {
                IdMob = 1_001,
                Wave = 12,
                MaxHp = 900_000,
                Hp = 600_000,
                PredictHp = 500_000,
                Pos = i * 70_000,
            };
            AddStates(mob.States);
            mob.PreStates.Add(65_536 + 11_001, 61_000);
            mob.NextDamage.Add(131_072 + 11_002, 60_500);
            world.Road.Mobs.Add(i * 2 + team, mob);
        }

        for (var i = 1; i <= ProjectilesPerWorld; i++)
            world.Projectiles.Add(i, CreateProjectile(i % Cells, 59_900));

        var deck = new DeckSyncData();
        for (var i = 0; i < 5; i++)
            deck.Slots.Add(
                i,
                new SlotSyncData
                {
                    IdCard = 11_001 + i,
                    Lv = 9,
                    Power = 3,
                }
            );
        return new PlayerSyncData
        {
            IdUser = team,
            Nick = "player",
            Team = team,
            Deck = deck,
            World = world,
        };
    }

    private static ProjectileSyncData CreateProjectile(int cell, int tick) =>
        new()
        {
            CellIndex = cell,
            Target = cell + 3,
            ShotTick = tick,
            HitTick = tick + 400,
            ConstProjKey = (11_001L + cell) << 32 | 0x0903_0310,
            Damage = 12_345,
            DamageRaw = 10_000,
            CriticalRate = 500,
            AttackerTeam = 1,
        };

    private static void AddStates(Google.Protobuf.Collections.MapField<int, StateSyncData> states)
    {
        for (var sn = 1; sn <= 2; sn++)
            states.Add(
                sn,
                new StateSyncData
                {
                    BuffKey = sn << 16 | 11_001,
                    BuffValue = 300,
                    ActiveTick = 59_000,
                    ExpireTick = 64_000,
                }
            );
    }
}
