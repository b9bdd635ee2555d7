namespace Vorn.Tiel.Rules;

/// <summary>What players may say in battles.</summary>
public static class EmoticonRules
{
    /// <summary>So many emoticons are at hand.</summary>
    public const int MostEquipped = 8;
}
