namespace Vorn.Tiel.Host.GameRule;

/// <summary>When the next step of a unit's attack cycle falls, and how long the cycle is.</summary>
public readonly record struct AttackTimeInfo(int AttackTotalTime, int AttackCastingTime, int AttackTick)
{
    public static AttackTimeInfo NoAttack => default;

    public bool IsValid(int currentTick) => AttackTick > 0 && currentTick >= AttackTick;
}
