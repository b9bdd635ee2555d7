namespace Vorn.Tiel.Platform.Look;

using System;

/// <summary>
/// All that decides how a figure's picture looks. Limbs, turn and frost go in steps, so that few pictures serve a whole clip;
/// the body as a whole moves smoothly in between.
/// </summary>
internal readonly record struct FigureKey(
    int Id,
    int Unit,
    float Step,
    int Head,
    int Arms,
    int Tool,
    int Back,
    int Wave,
    int Yaw,
    int Frost,
    float Line,
    float Cut,
    bool HasSign,
    int Squash = 0,
    int Lean = 0,
    int Blink = 0,
    int Glance = 0,
    int Speak = 0
)
{
    /// <summary>In pixels. Smaller figures are many, and drawn step by step.</summary>
    public const int SmallestLarge = 80;

    private const float YawStep = 0.2f;
    private const float FrostSteps = 8;
    private const float FaceStep = 0.5f;

    /// <summary>
    /// The same figure with its limbs at rest, and so one for all its poses. Small figures also swell and freeze picture by picture, and
    /// any of about their size will do for a moment.
    /// </summary>
    public FigureKey Still =>
        this with
        {
            Unit = Unit < SmallestLarge ? Unit / 12 : Unit,
            Step = 0,
            Head = 0,
            Arms = 0,
            Tool = 0,
            Back = 0,
            Wave = 0,
            Frost = 0,
            Line = 0,
            Squash = 0,
            Lean = 0,
            Blink = 0,
            Glance = 0,
            Speak = 0,
        };

    /// <summary>So fine that no pixel moves by much more than one.</summary>
    private float SquashStep => 0.6f / Unit;

    private float LeanStep => 60f / Unit;

    public static FigureKey Of(int id, in Pose pose, float yaw, float unit, float cut, float frost, bool hasSign, float scale)
    {
        var pixels = Math.Max(1, (int)MathF.Round(unit * scale));

        // so fine that a hand moves by about two pixels, whatever the size
        var step = Math.Clamp(360f / pixels, 1.5f, 9);
        return new FigureKey(
            id,
            pixels,
            step,
            Steps(pose.Head, step),
            Steps(pose.Arms, step),
            Steps(pose.Tool, step),
            Steps(pose.Back, step),
            Steps(pose.Wave, step),
            Steps(yaw, YawStep),
            Steps(frost, 1 / FrostSteps),
            Math.Clamp(unit * 0.036f, 3.4f, 10) * scale,
            cut * scale,
            hasSign,
            Blink: Steps(pose.Blink, FaceStep),
            Glance: Steps(pose.Glance, FaceStep),
            Speak: Steps(pose.Speak, FaceStep)
        );
    }

    /// <summary>The same with the whole body squashed and leaning, in steps as well.</summary>
    public FigureKey With(in Pose pose) => this with { Squash = Steps(pose.Squash - 1, SquashStep), Lean = Steps(pose.Lean, LeanStep) };

    public Picture Make()
    {
        var pose = new Pose(
            Head: Head * Step,
            Arms: Arms * Step,
            Tool: Tool * Step,
            Back: Back * Step,
            Wave: Wave * Step,
            Squash: 1 + Squash * SquashStep,
            Lean: Lean * LeanStep,
            Blink: Blink * FaceStep,
            Glance: Glance * FaceStep,
            Speak: Speak * FaceStep
        );
        return FigureRaster.Draw(Looks.Body(Id).Layers(pose, Yaw * YawStep, Frost / FrostSteps, HasSign), Unit, Line, Cut);
    }

    private static int Steps(float value, float step) => (int)MathF.Round(value / step);
}
