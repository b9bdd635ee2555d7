namespace Vorn.Tiel.Model;

using Vorn.CommonData.Enum;

/// <summary>A battle that is over, as the player's log shows it.</summary>
public interface IBattleLogPresenterModel
{
    int BattleId { get; }
    GameMode GameMode { get; }
    bool IsWin { get; }
    int Wave { get; }

    /// <summary>What the battle changed of the player's own crowns.</summary>
    int Crown { get; }
    int Soul { get; }

    /// <summary>By the server's clock, in seconds.</summary>
    int EndTime { get; }
    int? RaidPhase { get; }
    int? RaceTrackScore { get; }
    int? PushGameModePos { get; }
    IProfilePresenterModel Player1 { get; }
    IProfilePresenterModel Player2 { get; }
    IProfilePresenterModel OtherPlayer { get; }
}
