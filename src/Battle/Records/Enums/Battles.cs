namespace Vorn.Tiel.Host.Enum;

/// <summary>Where a battle service stands between its creation and the end of its battle.</summary>
public enum GameState : byte
{
    Invalid = 0,
    Waiting = 1,
    Playing = 2,
    End = 3,
}

/// <summary>The entries of a battle's result.</summary>
public enum GameResultKey
{
    Winner = 0,
    Surrender = 1,
    RaidPhase = 2,
    RacetrackScore = 3,
    PushPos = 4,
}

/// <summary>The kind of object that handles a scheduled event.</summary>
public enum ScheduleType
{
    Unit = 0,
    Mob = 1,
    Board = 2,
    Road = 3,
    Tower = 4,
}

/// <summary>The part of a board that a scheduled event covers.</summary>
public enum ScheduleTransformType
{
    All = 0,
    Column = 1,
    Row = 2,
}

/// <summary>What a scheduled notice announces to the views.</summary>
public enum NotifyType
{
    None = 0,
    NotifySummonUnit = 1,
}
