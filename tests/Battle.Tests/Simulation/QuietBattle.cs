namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using Google.Protobuf;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;
using Vorn.Tiel.Host.Host;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.SyncData.Utils;

/// <summary>A battle without waves, in which a test puts units, mobs and shots where it needs them.</summary>
public sealed class QuietBattle
{
    private readonly Host host;

    /// <param name="plan">The decks; by default that of the plain plan.</param>
    /// <param name="prepare">Changes the state from which the battle starts.</param>
    public QuietBattle(BattlePlan? plan = null, Action<GameSyncData>? prepare = null)
    {
        var state = (plan ?? new BattlePlan()).CreateState();
        prepare?.Invoke(state);
        host = new Host(state);
        host.GetGameRule().ProcessWave = false;
        Step();
    }

    public GameSyncData State => host.GetGameData().GetSyncData();
    public PlayerData Player => host.GetGameData().GetPlayer(1)!;
    public PlayerData Opponent => host.GetGameData().GetPlayer(2)!;
    public RoadData Road => Player.World.Road;
    public BaseGameRule Rule => host.GetGameRule();
    public HostResult? Result => host.Result;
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

    /// <summary>Asks for something in a player's name, and steps on.</summary>
    public void Request(int idUser, IMessage message)
    {
        host.PushRequest(new RequestMessage(idUser, Tick, 0, SyncDataUtils.TypeToEnum(message), message));
        Step();
    }

    /// <summary>Puts a mob on a road, by default the first player's. It walks from the next step on, or later.</summary>
    public MobData AddMob(int pos, int idMob = 1001, int delay = 0, PlayerData? player = null)
    {
        var mob = PlaceMob(player ?? Player, pos, idMob, delay);
        Step();
        return mob;
    }

    public MobData[] AddMobs(params int[] positions)
    {
        var mobs = Array.ConvertAll(positions, pos => PlaceMob(Player, pos, 1001, 0));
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

    private MobData PlaceMob(PlayerData player, int pos, int idMob, int delay)
    {
        var activeTick = Tick + GameData.StepTick + delay;
        var constMob = ConstMob.GetData(GameMode.test_single, idMob, 1, 0);
        var record = new MobSyncData
        {
            IdMob = idMob,
            Wave = 1,
            ActiveTick = activeTick,
            UpdateTick = activeTick,
            Pos = pos,
            MaxHp = 100_000,
        };
        return host.GetGameRule().AddMob(player, record, constMob, false, 0);
    }
}
