namespace Vorn.Tiel.Model;

/// <summary>What the player has bought of the level pass. The value is the highest level that it covers.</summary>
public enum ELevelPassStage
{
    None = 0,
    Stage1 = 6,
    Stage2 = 9,
    Stage3 = 12,
}
