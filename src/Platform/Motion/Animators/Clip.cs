namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;

/// <summary>One state of an animator: how values go from its beginning to its end, and what happens on the way.</summary>
public sealed class Clip(string name, float seconds)
{
    public string Name { get; } = name;

    public int Hash { get; } = Animator.Hash(name);

    public float Seconds { get; } = seconds;

    public bool IsLoop { get; init; }

    /// <summary>Whether the clip that follows waits for its end, also when somebody asks for it before.</summary>
    public bool IsWhole { get; init; }

    /// <summary>A word that several clips share, such as those that follow the attack speed.</summary>
    public string Tag { get; init; } = "";

    /// <summary>The clip that follows at the end. Without one the last pose stays.</summary>
    public string Next { get; init; } = "";

    /// <summary>Seconds in which it takes over from the pose before.</summary>
    public float Blend { get; init; }

    /// <summary>A parameter of the animator that multiplies the clip's speed, or none.</summary>
    public string SpeedParameter
    {
        get;
        init => (field, SpeedHash) = (value, value.Length > 0 ? Animator.Hash(value) : 0);
    } = "";

    public IReadOnlyList<Track> Tracks { get; init; } = [];

    /// <summary>In the order of their moments.</summary>
    public IReadOnlyList<ClipEvent> Events { get; init; } = [];

    /// <summary>The first way whose condition holds is taken, at the beginning and later.</summary>
    public IReadOnlyList<ClipExit> Exits { get; init; } = [];

    internal int SpeedHash { get; private init; }

    public override string ToString() => Name;
}

/// <summary>The course of one value over a clip, from 0 to 1.</summary>
/// <param name="Channel">
/// A plain name for a value that is read from the animator, or a path to an object below it and what changes there:
/// <c>Panel/Icon.scale</c>, <c>.alpha</c>, <c>Bar.Fill</c>.
/// </param>
public sealed record Track(string Channel, Func<float, float> At);

/// <summary>Something that a clip tells at a moment of its own: a shot leaves, a step sounds.</summary>
/// <param name="Time">Part of the clip's length, 0 to 1.</param>
public readonly record struct ClipEvent(float Time, string Kind, string Text = "", int Tag = 0);

/// <summary>A way to another clip that is open while a parameter has this value; 0 also means never set.</summary>
public readonly record struct ClipExit(string To, string Parameter, float Value = 1)
{
    public int ParameterHash { get; } = Animator.Hash(Parameter);
}
