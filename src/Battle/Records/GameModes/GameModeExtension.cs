namespace Vorn.CommonData.Enum;

using System;
using System.Collections.Frozen;
using System.Collections.Generic;

/// <summary>Answers every question about a game mode.</summary>
public static partial class GameModeExtension
{
    private static readonly FrozenDictionary<string, GameMode> ByName = Enum.GetValues<GameMode>()
        .ToFrozenDictionary(mode => mode.ToString(), StringComparer.Ordinal);

    /// <summary>The mode of exactly this name; <see cref="GameMode.invalid"/> for any other text.</summary>
    public static GameMode ToEnum(string? name) => name is null ? GameMode.invalid : ByName.GetValueOrDefault(name);

    public static RuleType ToRuleType(this GameMode mode) => GameModeRow.Of(mode)?.RuleType ?? RuleType.Invalid;

    public static bool HasTag(this GameMode mode, GameModeTag tag) => GameModeRow.Of(mode)?.Has(tag) ?? false;

    public static bool HasAttr(this GameMode mode, GameModeAttr attr) => GameModeRow.Of(mode)?.Has(attr) ?? false;

    /// <summary>The number of an attribute; 0 where the mode lacks it or has a list there.</summary>
    public static int GetAttr_Int(this GameMode mode, GameModeAttr attr) => GameModeRow.Of(mode)?.GetNumber(attr) ?? 0;

    /// <summary>The list of an attribute, for the caller to keep; none where the mode has no list there.</summary>
    public static List<int>? GetAttr_ListInt(this GameMode mode, GameModeAttr attr) =>
        GameModeRow.Of(mode)?.GetList(attr) is { } list ? [.. list] : null;
}
