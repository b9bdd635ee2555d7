namespace Vorn.Tiel.Rules;

/// <summary>The races of a few days.</summary>
public static class RaceRules
{
    /// <summary>At the beginning everybody may look at the goal, and nothing counts yet.</summary>
    public const int ReadySeconds = 3600;
}
