namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;

/// <summary>One of many small things that fly off and vanish.</summary>
public struct Particle
{
    public Vector3 Position;
    public Vector3 Velocity;
    public float Size;

    /// <summary>In degrees.</summary>
    public float Turn;

    /// <summary>Degrees a second.</summary>
    public float Spin;

    /// <summary>Seconds since it appeared.</summary>
    public float Age;

    /// <summary>Seconds after which it vanishes.</summary>
    public float Life;

    /// <summary>The part of its life that is over, 0 to 1.</summary>
    public readonly float Share => Math.Clamp(Age / Life, 0, 1);
}

/// <summary>A number that differs from one particle to the next.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float always) => new(always, always);

    public float Pick(Random random) => Least + (Most - Least) * random.NextSingle();
}
