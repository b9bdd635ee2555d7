namespace Vorn.Tiel.Host.Enum;

/// <summary>Whether a card stands on the board or is the player's tower.</summary>
public enum CardType
{
    Unit = 1,
    Tower = 2,
}

/// <summary>What happens when a unit is dragged onto another.</summary>
public enum CardActionType
{
    None = 0,
    Combine = 1,
    Copy = 2,
    IncreaseStar = 3,
    CombineMean = 4,
    CombineBlueHeart = 5,
    CombineYellowHeart = 6,
    CombineRedHeart = 7,
    CombineGreenHeart = 8,
    Switch = 9,
    IncreaseOwl = 10,
    CombineKubaba = 11,
    SwitchSemele = 12,
    CombineTamamo = 13,
    CombineStrigoy = 14,
    ChangeStarTeddy = 15,
    CombineYamiBuff = 16,
    CombineGeguteChamp = 17,
}

/// <summary>What a unit does by itself after it was summoned.</summary>
public enum SummonActionType
{
    None = 0,
    GrowUpUnit = 1,
    Transform = 2,
    Decay = 3,
    SuperCopyDecay = 4,
}

/// <summary>What a unit additionally does when it is summoned.</summary>
public enum SummonExtraActionType
{
    None = 0,
    RitaTargetOpUnitInstance = 1,
}

/// <summary>The effect that a card sets off when it is combined.</summary>
public enum CombineActionType
{
    None = 0,
    CreateMob = 1,
    UnitDebuffSlow = 2,
    UnitBuffSpeedUp = 3,
    SummonUnit = 4,
    Dispell = 5,
    AddOpUnitStar = 6,
    RemoveOpUnitStar = 7,
    UnitSetShieldOnce = 8,
    ChangeUnit = 9,
    HealMob = 10,
    DamageMob = 11,
    GiveStar = 12,
    ControlOpMana = 13,
    InstallObstacle = 14,
    AwakeSameIdCard = 15,
    SetFireOnRoad = 16,
    TowerSkillCostDiscount = 17,
    TowerSkillCoolTimeReduce = 18,
    AddBoardBuffScore = 19,
    OpUnitDeBuff = 20,
    MobBuff = 21,
    FloorBuff = 22,
    SpreadToken = 23,
    AddBoardBuffKubaba = 24,
    AddBoardBuffRgb = 25,
    MobBuffSummonSelf = 26,
    SummonPresenter = 27,
    ChangeLineStars = 28,
}

/// <summary>The effect that the dragged card of a combination sets off.</summary>
public enum SrcCombineActionType
{
    None = 0,
    SetBuffToNextUnit = 1,
    AddBoardBuffKubaba = 2,
    Tamamo = 3,
}

/// <summary>What a unit does when it becomes active.</summary>
public enum ActivateActionType
{
    None = 0,
    ApplyBuff = 1,
    DispellNear = 2,
    CreatePassiveObstacle = 3,
}

/// <summary>What a unit does when it stops being active.</summary>
public enum DeactivateActionType
{
    RemovePassiveObstacle = 0,
}

/// <summary>What a unit does when it leaves its cell.</summary>
public enum ExpireActionType
{
    None = 0,
    IncreaseMana = 1,
    CombineActionOnDecreaseStar = 2,
    SummonUnitByRune = 3,
    ManaBurn = 4,
}

/// <summary>What a unit does once it has all its stars.</summary>
public enum FullStarActionType
{
    None = 0,
    AttackOpTowerAndExpire = 1,
}

/// <summary>What a unit does after a critical hit.</summary>
public enum CriticalActionType
{
    None = 0,
    ManaUpIfPoisonMob = 1,
    PushMob = 2,
    SpeedUp = 3,
    AddBoardBuffScore = 4,
    RuneSpeedUp = 5,
}

/// <summary>Into what a unit grows.</summary>
public enum GrowUpType
{
    None = 0,
    Normal = 1,
    RandomButNotSameStar = 2,
    RandomGrowOrDecay = 3,
    RandomSameStar = 4,
    GrowSameCard = 5,
    IncreaseStar = 6,
    Increase2Star = 7,
    SameStarStone = 8,
}

/// <summary>What a grow-up does beyond the new unit.</summary>
public enum GrowUpGuaranteeActionType
{
    None = 0,
    RitaTransform = 1,
    BuffOnCrossArea = 2,
}

/// <summary>A grow-up that takes the place of the card's own summon action.</summary>
public enum ReplaceActionType
{
    None = 0,
    SuperCopyDecay = 1,
    SuperGrowUpUnitInactiveUntil = 2,
    GrowUp = 3,
}

/// <summary>What a unit does periodically.</summary>
public enum JobType
{
    None = 0,
    ProduceMana = 1,
    CreateMob = 2,
    SummonUnit = 3,
}

/// <summary>What a card's skill does when the player uses it.</summary>
public enum CardSkillType
{
    None = 0,
    BuffRandomUnit = 1,
    BuffUnitOnBoard = 2,
    StartCardEnhancement = 3,
    BuffRandomCell = 4,
    GeguteChampToJoker = 5,
}

/// <summary>The kind of a card's enhancement window.</summary>
public enum CardEnhancementType
{
    None = 0,
    Awaken = 1,
    DaviChampMode = 2,
}

/// <summary>How a unit comes by its unique property.</summary>
public enum UniquePropertyActionType
{
    None = 0,
    FourDirection = 1,
    GeguteChamp = 2,
}

/// <summary>The unique property of units that face a side of the board.</summary>
public enum Direction
{
    Left = 1,
    Up = 2,
    Right = 3,
    Down = 4,
}
