namespace Vorn.Tiel.Effects;

using System;
using System.Collections.Generic;
using System.Numerics;
using R3;
using SkiaSharp;
using Vorn.Tiel.Platform;

/// <summary>What of a <see cref="VFXPlayerParameter"/> counts, and how the effect ends.</summary>
[Flags]
public enum VFXPlayerParam
{
    None = 0,
    ColorSet = 1,
    Direction = 2,

    /// <summary>Nobody holds the effect: it ends by itself and outlives its object.</summary>
    FireForget = 4,
    Pivots = 8,
    Position = 16,
    Token = 32,
    Ground = 64,
    TickTime = 128,
    Switch = 256,
    AniTrigger = 512,
}

/// <summary>Something with colours of its own, which its effects and projectiles take on.</summary>
public interface IHasColorSet
{
    /// <summary>Templates name each colour by its place.</summary>
    IReadOnlyList<SKColor>? ColorSet { get; }
}

/// <summary>How an effect is to be played. What has no value has no influence.</summary>
public readonly record struct VFXPlayerParameter
{
    /// <summary>The effect stays until it is stopped or over.</summary>
    public static readonly VFXPlayerParameter Empty;

    public static readonly VFXPlayerParameter FireForget = new() { Param = VFXPlayerParam.FireForget };

    public VFXPlayerParam Param { get; init; }

    public IHasColorSet? HasColorSet { get; init; }

    /// <summary>Where the effect looks, in place of its anchor's direction.</summary>
    public Vector3 Direction { get; init; }

    /// <summary>What a beam or chain runs through.</summary>
    public IReadOnlyList<Transform>? Pivots { get; init; }

    public Vector3 Position { get; init; }

    /// <summary>The effect ends when <see cref="Token"/> has another value.</summary>
    public int TokenValue { get; init; }

    public ReadOnlyReactiveProperty<int>? Token { get; init; }

    /// <summary>Drives the effect from 0 to 1 in place of its own clock.</summary>
    public ReadOnlyReactiveProperty<float>? TickTime { get; init; }

    public ReadOnlyReactiveProperty<bool>? Switch { get; init; }

    public Observable<int>? Trigger { get; init; }
}
