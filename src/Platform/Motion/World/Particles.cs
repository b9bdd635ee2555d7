namespace Vorn.Tiel.Platform;

using System;
using System.Numerics;
using System.Threading;

/// <summary>Sends out particles and moves them. Others may change or draw those that are alive; their order stays.</summary>
public sealed class Particles : Component, IAnimationStep
{
    private static int made;

    /// <summary>Every source has a sequence of its own, the same in each run of the program.</summary>
    private readonly Random random = new(Interlocked.Increment(ref made));
    private Particle[] particles = [];
    private int count;
    private float owed;
    private float emittedFor;

    /// <summary>The most that live at one time; more are not sent out.</summary>
    public int Capacity { get; set; } = 100;

    /// <summary>Particles at once when it begins.</summary>
    public int Burst { get; set; }

    /// <summary>Particles a second after that.</summary>
    public float Rate { get; set; }

    /// <summary>Seconds for which it sends out particles; 0 is without end.</summary>
    public float Duration { get; set; }

    public Between Life { get; set; } = 1;

    public Between Size { get; set; } = 0.1f;

    public Between Speed { get; set; } = 1;

    public Between Spin { get; set; }

    /// <summary>Where they fly, seen from the object.</summary>
    public Vector3 Direction { get; set; } = Vector3.UnitY;

    /// <summary>Degrees by which they stray from the direction; 180 is all around.</summary>
    public float Spread { get; set; }

    /// <summary>Distance from the object within which they appear.</summary>
    public float Radius { get; set; }

    /// <summary>Change of their velocity a second.</summary>
    public Vector3 Pull { get; set; }

    /// <summary>Part of their speed that they lose a second.</summary>
    public float Drag { get; set; }

    /// <summary>Whether they move along with the object. Otherwise their positions are those of the world.</summary>
    public bool IsLocal { get; set; }

    /// <summary>How fast they move in game time; at 0 only <see cref="Advance"/> moves them.</summary>
    public float TimeScale { get; set; } = 1;

    public bool IsEmitting { get; private set; }

    public Span<Particle> Alive => particles.AsSpan(0, count);

    /// <summary>Begins anew. It also begins whenever its object is switched on.</summary>
    public void Play()
    {
        if (particles.Length != Capacity)
            particles = new Particle[Capacity];
        (count, owed, emittedFor, IsEmitting) = (0, 0, 0, true);
        Emit(Burst);
    }

    public void Emit(int number)
    {
        for (; number > 0 && count < particles.Length; number--)
            particles[count++] = Make();
    }

    /// <summary>Moves everything on by hand, for effects that follow another clock.</summary>
    public void Advance(float seconds)
    {
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            ref var particle = ref particles[i];
            particle.Age += seconds;
            if (particle.Age >= particle.Life)
                continue;

            particle.Velocity = (particle.Velocity + Pull * seconds) * Math.Max(0, 1 - Drag * seconds);
            particle.Position += particle.Velocity * seconds;
            particle.Turn += particle.Spin * seconds;
            particles[kept++] = particle;
        }

        count = kept;
        if (!IsEmitting)
            return;

        emittedFor += seconds;
        owed += Rate * seconds;
        Emit((int)owed);
        owed -= (int)owed;
        IsEmitting = Duration <= 0 || emittedFor < Duration;
    }

    void IAnimationStep.OnAnimate()
    {
        if (TimeScale > 0)
            Advance(Stage.Time.Delta * TimeScale);
    }

    protected override void OnEnable() => Play();

    protected override void OnDisable() => (count, IsEmitting) = (0, false);

    private Particle Make()
    {
        var position = Stray(Vector3.UnitY, 180) * Radius * MathF.Sqrt(random.NextSingle());
        var velocity = Stray(Vector3.Normalize(Direction), Spread) * Speed.Pick(random);
        return new Particle
        {
            Position = IsLocal ? position : Vector3.Transform(position, Transform.World),
            Velocity = IsLocal ? velocity : Vector3.Transform(velocity, Transform.Rotation),
            Size = Size.Pick(random),
            Turn = Spin == default ? 0 : random.NextSingle() * 360,
            Spin = Spin.Pick(random),
            Life = Life.Pick(random),
        };
    }

    /// <summary>A direction at most so many degrees off another one; on a canvas it stays in its plane.</summary>
    private Vector3 Stray(Vector3 from, float degrees)
    {
        var off = degrees * MathF.PI / 180 * (Transform is Area ? 2 * random.NextSingle() - 1 : MathF.Sqrt(random.NextSingle()));
        if (Transform is Area)
            return Vector3.Transform(from, Quaternion.CreateFromAxisAngle(Vector3.UnitZ, off));

        var aside = Vector3.Normalize(Vector3.Cross(from, MathF.Abs(from.Y) < 0.9f ? Vector3.UnitY : Vector3.UnitX));
        var axis = Vector3.Transform(aside, Quaternion.CreateFromAxisAngle(from, random.NextSingle() * MathF.Tau));
        return Vector3.Transform(from, Quaternion.CreateFromAxisAngle(axis, off));
    }
}
