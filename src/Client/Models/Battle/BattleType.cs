namespace Vorn.Tiel.Model;

/// <summary>What a battle is for.</summary>
public enum BattleType
{
    Normal = 0,
    Practice = 1,
    Replay = 2,
}
