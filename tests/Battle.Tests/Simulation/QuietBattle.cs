namespace Vorn.Tiel.Host.Tests.Simulation;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.Lockstep;
using Vorn.Tiel.Host.SyncData.Data;

/// <summary>A battle without waves, in which a test puts mobs where it needs them.</summary>
internal sealed class QuietBattle
{
    private readonly Host.Host host;

    public QuietBattle(BattlePlan? plan = null)
    {
        host = new Host.Host((plan ?? new BattlePlan()).CreateState());
        host.GetGameRule().ProcessWave = false;
        Step();
    }

    public PlayerData Player => host.GetGameData().GetPlayer(1)!;
    public RoadData Road => Player.World.Road;
    public int Tick => host.LastLogicTick;

    public void Step(int ticks = GameData.StepTick) => host.Process(Tick + ticks);

    /// <summary>Puts a mob on the first player's road. After the next step it walks.</summary>
    public MobData AddMob(int pos, int idMob = 1001, long hp = 100_000)
    {
        var constMob = ConstMob.GetData(GameMode.test_single, idMob, 1, 0);
        var record = new MobSyncData
        {
            IdMob = idMob,
            Wave = 1,
            ActiveTick = Tick + GameData.StepTick,
            UpdateTick = Tick + GameData.StepTick,
            Pos = pos,
            MaxHp = hp,
        };
        var mob = host.GetGameRule().AddMob(Player, record, constMob, false, 0);
        Step();
        return mob;
    }
}
