namespace Vorn.Tiel.Host.Enum;

/// <summary>The weight class of a mob.</summary>
public enum MobType
{
    None = 0,
    Normal = 1,
    Big = 2,
    Boss = 3,
    RaidBoss = 4,
}

/// <summary>The mobs that an obstacle reacts to.</summary>
public enum MobFilter
{
    All = 0,
    Normal = 1,
    NormalBig = 2,
    Boss = 3,
    Any = 4,
}

/// <summary>What a mob is doing, or how it ended.</summary>
public enum MobState : byte
{
    Normal = 0,
    Died = 1,
    Consumed = 2,
    TowerAttackCasting = 3,
    AttackFinished = 4,
    Reversed = 5,
}

/// <summary>What brought a mob onto the road.</summary>
public enum MobCreateType
{
    Rule = 0,
    Die = 1,
    TowerSkill = 2,
    CardAction = 3,
    Boss = 4,
    BossSpawn = 5,
    Cheat = 6,
    MobSpawn = 7,
    RaidBossSpawn = 8,
    ReverseRoad = 9,
}

/// <summary>What a boss tells the views.</summary>
public enum SpecialMobEvent
{
    None = 0,
    PhaseChanged = 1,
}

/// <summary>The kind of an obstacle on the road.</summary>
public enum ObstacleType
{
    None = 0,
    Mine = 1,
    Wall = 2,
    StateArea = 3,
}

/// <summary>Where an obstacle stands between installation and end.</summary>
public enum ObstacleState
{
    None = 0,
    Installed = 1,
    Triggered = 2,
    Expired = 3,
}

/// <summary>When an obstacle pushes mobs back.</summary>
public enum ObstaclePushType
{
    None = 0,
    OnInstall = 1,
    OnExpired = 2,
}
