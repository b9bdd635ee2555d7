namespace Vorn.Tiel.Host.Host;

/// <summary>How a battle ended. Users are 0 where there is none, and so is what a mode does not count.</summary>
public sealed record HostResult(
    int WinnerIdUser,
    int SurrenderIdUser,
    int EndTick,
    int Wave,
    int RaidPhase,
    int RacetrackScore,
    int PushPos
);
