namespace Vorn.Tiel.Server;

using Vorn.CommonData.Enum;

/// <summary>What players must have in common to be matched.</summary>
internal readonly record struct MatchKind
{
    /// <param name="mode">What they want to play.</param>
    /// <param name="arg1">Which challenge it is. Otherwise such a number would only let two players of one person find each other.</param>
    /// <param name="arg2">Its level.</param>
    public MatchKind(GameMode mode, int arg1, int arg2) => (Mode, Challenge) = (mode, mode.HasTag_Challenge() ? (arg1, arg2) : default);

    public GameMode Mode { get; }

    public (int Id, int Level) Challenge { get; }

    /// <summary>Whether strangers play it.</summary>
    public bool IsOpen =>
        Mode.ToRuleType() != RuleType.Invalid
        && !Mode.HasTag(GameModeTag.test)
        && !Mode.HasTag(GameModeTag.single_play)
        && !Mode.HasTag(GameModeTag.friend)
        && !Mode.HasTag(GameModeTag.clan);
}
