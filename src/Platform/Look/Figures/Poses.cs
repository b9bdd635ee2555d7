namespace Vorn.Tiel.Platform.Look;

using System;

/// <summary>The clips of all figures, by the names of their triggers; t runs from 0 to 1.</summary>
public static class Poses
{
    private const int UsualFrames = 12;

    /// <summary>In attacks the shot leaves at this part of the clip.</summary>
    public const float Release = 0.35f;

    /// <summary>
    /// How many pictures of its limbs a clip has. The body as a whole moves smoothly in between, so few are enough.
    /// </summary>
    internal static int Frames(string clip) =>
        clip switch
        {
            "Idle" or "Move" or "Move_02" => 8,
            "Combine" or "Expire_Action" or "Die" or "Hit" or "Absorb" => 1,
            "Hello" => 16,
            _ => UsualFrames,
        };

    public static Pose At(string clip, float t)
    {
        float wave = MathF.Sin(t * MathF.Tau);
        float arch = MathF.Sin(t * MathF.PI);
        return clip switch
        {
            "Idle" => new Pose(Squash: 1 + 0.025f * wave, Head: 2 * wave, Arms: 4 * wave, Back: 6 * wave),
            "Hello" => new Pose(
                Squash: 1 + 0.02f * wave,
                Lean: -2,
                Head: -5,
                Arms: 14,
                Back: 8 * wave,
                Wave: 92 + 16 * MathF.Sin(t * 2 * MathF.Tau)
            ),
            "Spawn" or "Spawn_Opponent" or "Summon" => Spawn(t),
            "Attack_01" or "Attack_Awake" or "Skill_02" => Attack(t),
            "Attack_02" => new Pose(Lift: 0.5f * arch, Squash: 1 + 0.1f * arch, Arms: 50 * arch, Tool: 360 * t, Back: 40 * arch),
            "Job_01" => new Pose(Lift: 0.25f * MathF.Abs(wave), Squash: 1 + 0.08f * wave, Arms: 120 * arch),
            "Skill_01" or "Awake" or "Phase_Trans" or "Summon_Ready" => new Pose(
                Lift: 0.35f * arch,
                Size: 1 + 0.15f * arch,
                Arms: 140 * arch,
                Back: 50 * wave
            ),
            "Combine" or "Absorb" => new Pose(Lift: 0.6f * t, Lean: 40 * t, Size: 1 - 0.9f * t * t),
            "Expire_Action" => new Pose(Lift: -0.1f * t, Squash: 1 - 0.5f * t, Size: 1 - 0.4f * t),
            "Win" => new Pose(Lift: 0.4f * MathF.Abs(wave), Squash: 1 + 0.06f * wave, Arms: 108, Tool: 20 * wave, Back: 30 * wave),
            "Lose" => new Pose(Squash: 0.9f + 0.015f * wave, Lean: 4, Head: 22, Arms: -10),
            "Hit" => new Pose(Squash: 1 - 0.12f * arch, Lean: -18 * arch, Slide: -0.1f * arch),
            "Move" or "Move_02" => new Pose(
                Lift: 0.1f * MathF.Abs(wave),
                Squash: 1 + 0.05f * MathF.Sin(t * 2 * MathF.Tau),
                Lean: 5 * wave,
                Arms: 20 * wave
            ),
            "Die" => new Pose(Lift: 0.3f * arch, Lean: 85 * t * t, Size: 1 - 0.3f * t),
            _ => new Pose(Squash: 1),
        };
    }

    /// <summary>Falls from above and lands on soft feet.</summary>
    private static Pose Spawn(float t)
    {
        float fall = 1 - Part(t, 0, 0.5f);
        return new Pose(
            Lift: fall * fall * 2.2f,
            Squash: 1 - 0.3f * MathF.Sin(Part(t, 0.5f, 0.8f) * MathF.PI) + 0.12f * MathF.Sin(Part(t, 0.8f, 1) * MathF.PI),
            Arms: 60 * (1 - t),
            Back: 30 * (1 - t)
        );
    }

    /// <summary>Winds up, then lets go all at once.</summary>
    private static Pose Attack(float t)
    {
        float arch = MathF.Sin(t * MathF.PI);
        float wind = Part(t, 0, Release);
        float after = 1 - Part(t, Release, 1);
        bool isWinding = t < Release;
        return new Pose(
            Squash: 1 + 0.06f * arch,
            Lean: isWinding ? -14 * wind : 16 * after,
            Slide: isWinding ? -0.05f * wind : 0.12f * after,
            Arms: 30 * arch,
            Tool: isWinding ? 55 * wind : -70 * after,
            Back: -20 * arch
        );
    }

    private static float Part(float t, float from, float to) => Math.Clamp((t - from) / (to - from), 0, 1);
}
