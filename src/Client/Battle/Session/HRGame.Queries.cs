namespace Vorn.Tiel.HostRender.System;

using Vorn.Tiel.Host.GameData;

/// <summary>What views ask the battle before they foretell something, and its speed.</summary>
public sealed partial class HRGame : ITickObserver, IGameQuery
{
    private const int NormalTickPerSec = 1000;

    private int tickPerSec = NormalTickPerSec;

    /// <summary>The speed of the service that runs. It is told of another one once the battle's first state is there.</summary>
    private int serviceTickPerSec = NormalTickPerSec;

    public int Tick { get; private set; }

    public int TargetTick { get; private set; }

    public int GetNextSummonIndex(int awaited = 0) => client?.Client.GetNextSummonIndex(awaited) ?? BoardData.NoCell;

    public int GetEmptyCell(int playerId)
    {
        if (GameData?.GetPlayer(playerId)?.World.Board is { } board)
            for (var cell = 0; cell < BoardData.CellCount; cell++)
                if (board.IsEmpty(cell))
                    return cell;

        return BoardData.NoCell;
    }

    public ExtGameData? GetExtGameData() => ExtGameData;

    public int GetManaOnMobDied(MobData mob) => GameRule is { } rule ? rule.GetManaOnMobDied(mob, rule.GameData.Wave) : 0;

    public int GetManaOnUnitJob(UnitData unit) => GameRule?.GetManaOnUnitJob(unit) ?? 0;

    /// <summary>Sets the speed of this battle and of those to come. Below 1 it stands still.</summary>
    /// <param name="tickPerSec">1000 is normal speed.</param>
    public void ChangeSpeed(int tickPerSec)
    {
        if (client?.GetServiceController() is { } controller)
        {
            if (tickPerSec < 1)
            {
                controller.Pause();
            }
            else
            {
                controller.ChangePlaySpeed(tickPerSec);
                controller.Resume();
            }

            serviceTickPerSec = tickPerSec;
        }

        this.tickPerSec = tickPerSec;
    }
}
