namespace Vorn.Tiel.Server;

using Vorn.CommonData.Enum;

/// <summary>What players must have in common to be matched.</summary>
/// <param name="Mode">What they want to play.</param>
/// <param name="Arg1">Numbers that belong to the mode.</param>
internal readonly record struct MatchKind(GameMode Mode, int Arg1, int Arg2)
{
    /// <summary>Whether strangers play it.</summary>
    public bool IsOpen =>
        Mode.ToRuleType() != RuleType.Invalid
        && !Mode.HasTag(GameModeTag.test)
        && !Mode.HasTag(GameModeTag.single_play)
        && !Mode.HasTag(GameModeTag.friend)
        && !Mode.HasTag(GameModeTag.clan);
}
