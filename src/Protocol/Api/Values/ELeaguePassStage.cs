namespace Vorn.Tiel.Model;

/// <summary>What the player has bought of the league pass. The value is the highest band that it covers.</summary>
public enum ELeaguePassStage
{
    None = 0,
    Stage1 = 16,
    Stage2 = 19,
    Stage3 = 22,
}
