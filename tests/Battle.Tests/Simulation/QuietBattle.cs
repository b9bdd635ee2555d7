namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A battle without waves, in which a test puts units, mobs and shots where it needs them.</summary>
internal sealed class QuietBattle
{
    private readonly Host.Host host;

    /// <param name="plan">The decks; by default that of the plain plan.</param>
    /// <param name="prepare">Changes the state from which the battle starts.</param>
    public QuietBattle(BattlePlan? plan = null, Action<GameSyncData>? prepare = null)
    {
        var state = (plan ?? new BattlePlan()).CreateState();
        prepare?.Invoke(state);
        host = new Host.Host(state);
        host.GetGameRule().ProcessWave = false;
        Step();
    }

    public PlayerData Player => host.GetGameData().GetPlayer(1)!;
    public PlayerData Opponent => host.GetGameData().GetPlayer(2)!;
    public RoadData Road => Player.World.Road;
    public int Tick => host.LastLogicTick;

    /// <summary>A projectile of a card of the plain deck, which hits one mob until told otherwise.</summary>
    public static ConstProjectile CreateProjectile() =>
        new()
        {
            IdCard = 11001,
            Lv = 11,
            Star = 1,
            Power = 1,
            RuleType = RuleType.Single,
            AttackNum = ProjAttackNum.Attack1,
            TargetType = TargetType.Mob,
            DamageType = DamageType.Single,
            DamageAreaType = DamageAreaType.MobSingle,
        };

    public void Step(int ticks = GameData.StepTick) => host.Process(Tick + ticks);

    /// <summary>Puts a mob on the first player's road. It walks from the next step on.</summary>
    public MobData AddMob(int pos, int idMob = 1001)
    {
        var mob = PlaceMob(pos, idMob);
        Step();
        return mob;
    }

    public MobData[] AddMobs(params int[] positions)
    {
        var mobs = Array.ConvertAll(positions, pos => PlaceMob(pos, 1001));
        Step();
        return mobs;
    }

    /// <summary>Lets a projectile hit something on the first player's road in the next step.</summary>
    public void Shoot(ConstProjectile constProj, int target, int damage, Action<ProjectileLocalData>? prepare = null)
    {
        var projectile = new ProjectileLocalData
        {
            Sn = Player.World.GetNewSnProj(),
            ConstProj = constProj,
            Target = target,
            HitTick = Tick,
            Damage = damage,
            DamageRaw = damage,
            AttackerTeam = Player.Team,
            Param = constProj.ChainCount,
        };
        prepare?.Invoke(projectile);
        Player.World.PushProjectile(projectile);
    }

    private MobData PlaceMob(int pos, int idMob)
    {
        var constMob = ConstMob.GetData(GameMode.test_single, idMob, 1, 0);
        var record = new MobSyncData
        {
            IdMob = idMob,
            Wave = 1,
            ActiveTick = Tick + GameData.StepTick,
            UpdateTick = Tick + GameData.StepTick,
            Pos = pos,
            MaxHp = 100_000,
        };
        return host.GetGameRule().AddMob(Player, record, constMob, false, 0);
    }
}
