namespace Vorn.Tiel.HostRender.Entity;

/// <summary>What a unit shows. The states from 10 to 19 are those in which it leaves.</summary>
public enum UnitState
{
    None = 0,
    Awaken = 1,
    Spawn = 2,
    Idle = 3,
    Attack01 = 4,
    Attack02 = 5,
    AttackAwake = 6,
    Expire = 7,
    Job01 = 8,
    Switch = 9,
    Combine = 10,
    CombineAction = 11,
    CombineIncreaseStar = 12,
    CombineIncreaseX2Star = 13,
    RemoveStarExpire = 14,
    CardSkill = 20,
}
