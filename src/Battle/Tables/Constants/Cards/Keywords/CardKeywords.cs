namespace Vorn.Tiel.Host.ConstTable;

using System.Collections.Frozen;
using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Host.GameRule;

/// <summary>Gives a card what one of its attributes says.</summary>
internal delegate void CardKeyword(ConstCard card, CardAttribute a);

/// <summary>
/// Every keyword that an attribute row may have beside those for targets, ranges and hits, which all actions share
/// (<see cref="ActionKeywords"/>). Each theme has a file of its own; large abilities have theirs with them.
/// </summary>
internal static class CardKeywords
{
    private static readonly FrozenDictionary<string, CardKeyword> All = new[]
    {
        AttackKeywords.All,
        SecondAttackKeywords.All,
        CriticalKeywords.All,
        ObstacleKeywords.All,
        SummonKeywords.All,
        MergeKeywords.All,
        MergeActionKeywords.All,
        MergeEffectKeywords.All,
        UnitBuffKeywords.All,
        BoardBuffKeywords.All,
        EnchantKeywords.All,
        Tokens.Keywords,
        Masks.Keywords,
        Chains.Keywords,
        Faces.Keywords,
        StarLine.Keywords,
        Floor.Keywords,
        BoardScores.Keywords,
        TowerSkillKeywords.All,
        CardSkillKeywords.All,
    }
        .SelectMany(theme => theme)
        .ToDictionary()
        .ToFrozenDictionary();

    public static IEnumerable<string> Names => All.Keys;

    public static CardKeyword? Find(string type) => All.GetValueOrDefault(type);
}
