namespace Vorn.Tiel.Model;

using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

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
    int RaidPhase { get; }
    int RaceTrackScore { get; }
    int PushGameModePos { get; }
    IProfilePresenterModel Player1 { get; }
    IProfilePresenterModel Player2 { get; }
    IProfilePresenterModel OtherPlayer { get; }
}

/// <inheritdoc cref="IBattleLogPresenterModel"/>
/// <param name="userId">The player whose log it is.</param>
public sealed class BattleLogPresenterModel(TableFacade tableFacade, int userId, int battleId, RMBattleLog.Data entry)
    : IBattleLogPresenterModel
{
    private readonly bool isFirst = entry.PlayerId1 == userId;

    public int BattleId => battleId;

    /// <summary><see cref="GameMode.invalid"/> for one that this version doesn't know.</summary>
    public GameMode GameMode { get; } = GameModeExtension.ToEnum(entry.GameMode);

    public bool IsWin { get; } = entry.WinnerId == userId;

    public int Wave { get; } = entry.Wave;

    public int Crown => isFirst ? entry.DiffPlayerCrown1 : entry.DiffPlayerCrown2;

    public int Soul { get; } = entry.RewardSoul;

    public int EndTime { get; } = entry.EndTime;

    public int RaidPhase { get; } = entry.Meta.Data.RaidPhase.Value;

    public int RaceTrackScore { get; } = entry.Meta.Data.RaceTrackScore.Value;

    public int PushGameModePos { get; } = entry.Meta.Data.PushGameModePos.Value;

    public IProfilePresenterModel Player1 { get; } = new ProfilePresenterModel(entry.Player1.Data, tableFacade);

    public IProfilePresenterModel Player2 { get; } = new ProfilePresenterModel(entry.Player2.Data, tableFacade);

    public IProfilePresenterModel OtherPlayer => isFirst ? Player2 : Player1;
}
