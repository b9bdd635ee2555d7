namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using R3;

public sealed class AnimatorTests : IDisposable
{
    private const string Figure = """
        # A figure with a hat
        rest Size=1
        all next=Idle

        Idle 1 loop
            Lift 0.25:1 0.75:-1
            Hat.y 0:5
        Attack 0.4 tag=AttackSpeed
            Lift 0:0 0.5:2:Linear 1:0:Linear
            Hat.alpha 0:0
            at 0 begin
            at 0.5 shoot 2
            at 1 camera Tower_Hit
            to Attack_Left if Left
        Attack_Left 0.4 speed=Haste blend=0.2
            Lift 0:3
        """;

    private readonly Stage stage = new();
    private readonly List<string> told = [];
    private readonly SceneObject hat = SceneObject.OnCanvas("Hat");
    private readonly Animator animator = new();

    public AnimatorTests()
    {
        var figure = SceneObject.OnCanvas("figure");
        var head = SceneObject.OnCanvas("head", figure.Transform);
        hat.Transform.SetParent(head.Transform, false);
        figure.AddComponent(animator);
        animator.Use(ClipFile.Parse("figure", Figure.Split('\n')));
        animator.OnStateEnter.Subscribe(c => told.Add($"+{c.Name}"));
        animator.OnStateExit.Subscribe(c => told.Add($"-{c.Name}"));
        animator.OnEvent.Subscribe(e => told.Add($"{e.Kind} {e.Text}{e.Tag}"));
        stage.Scenes.Kept.Add(figure);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void A_trigger_plays_its_clip_from_the_beginning_with_its_events_and_goes_on_to_the_next()
    {
        Assert.Equal(("Idle", 5), (animator.Current.Clip!.Name, hat.Area.Offset.Y));
        told.Clear();

        animator.SetTrigger("Attack");
        Step(0.1);
        Assert.Equal((0, 0, 0), (animator.Read("Lift"), hat.GetComponent<CanvasGroup>()!.Alpha, hat.Area.Offset.Y));
        Assert.Equal("AttackSpeed", animator.Current.Tag);
        Step(0.1);
        Assert.Equal(1, animator.Read("Lift"), 1e-4f);

        animator.SetTrigger("Attack");
        Step(0.1, 0.1, 0.1, 0.1, 0.1);
        Assert.Equal(1, animator.Current.NormalisedTime);
        Step(0.1);
        string[] pass = ["+Attack", "begin 0", "shoot 2"];
        Assert.Equal(["-Idle", .. pass, "-Attack", .. pass, "camera Tower_Hit0", "-Attack", "+Idle"], told);
        Assert.Equal((1, 5), (hat.GetComponent<CanvasGroup>()!.Alpha, hat.Area.Offset.Y));
    }

    [Fact]
    public void Parameters_lead_to_other_clips_and_set_their_speed_and_clips_blend()
    {
        animator.SetBool(Animator.Hash("Left"), true);
        animator.SetFloat(Animator.Hash("Haste"), 2);
        animator.SetTrigger("Attack");
        Step(0.1, 0.1);
        Assert.True(animator.Current.Is("Attack_Left"));
        Assert.Equal(0.5f, animator.Current.NormalisedTime, 1e-4f);
        Assert.InRange(animator.Read("Lift"), 1, 2.9f);

        animator.Speed = 0;
        Step(0.1, 0.1);
        Assert.Equal(0.5f, animator.Current.NormalisedTime, 1e-4f);
    }

    [Fact]
    public void Unknown_triggers_fall_back_to_idle_and_unknown_clips_are_over_at_once()
    {
        animator.SetTrigger("Attack");
        Step(0.1);
        animator.SetTrigger("Juggle");
        Step(0.1);
        Assert.True(animator.Current.Is("Idle"));

        animator.Play("Juggle");
        Step(0.1, 0.1);
        Assert.True(animator.Current is { NormalisedTime: >= 1 } state && state.Is("Juggle"));
    }

    [Fact]
    public void Switched_off_and_on_again_it_begins_anew_but_keeps_what_was_asked_for_meanwhile()
    {
        animator.SetBool(Animator.Hash("Left"), true);
        animator.SetTrigger("Attack");
        Step(0.1);
        animator.Object.SetActive(false);
        animator.Object.SetActive(true);
        Assert.True(animator.Current.Is("Idle"));

        animator.Object.SetActive(false);
        animator.SetTrigger("Attack");
        animator.Object.SetActive(true);
        Assert.True(animator.Current.Is("Attack"));
    }

    [Fact]
    public void A_clip_may_switch_its_own_object_off()
    {
        animator.OnEvent.Where(static e => e.Kind == "shoot").Subscribe(_ => animator.Object.SetActive(false));
        animator.SetTrigger("Attack");
        Step(0.1, 0.1, 0.1, 0.1, 0.1);
        Assert.Equal("shoot 2", told[^1]);
        Assert.Null(animator.Current.Clip);
    }

    [Theory]
    [InlineData("Idle 1 loop\n    Lift 0:high", "test:2: expected a number, found \"high\"")]
    [InlineData("Idle 1 lop", "test:1: expected name=value, found \"lop\"")]
    [InlineData("Idle 1 next=Gone", "test:1: clip \"Idle\" leads to \"Gone\", which is missing")]
    public void A_faulty_file_is_refused_with_its_line(string text, string message) =>
        Assert.Equal(message, Assert.Throws<FormatException>(() => ClipFile.Parse("test", text.Split('\n'))).Message);

    [Fact]
    public void All_motion_files_of_the_game_can_be_read()
    {
        string[] names =
        [
            .. Directory
                .GetFiles(Path.Combine(AppContext.BaseDirectory, "content", "motion"))
                .Select(static f => Path.GetFileNameWithoutExtension(f)!),
        ];
        Assert.NotEmpty(names);
        Assert.All(names, static name => ClipSet.Load(name));
    }

    [Fact]
    public void Playing_allocates_nothing()
    {
        var unit = new SceneObject("unit").AddComponent(new Animator { Motion = "unit" });
        stage.Scenes.Kept.Add(unit.Object);
        unit.SetTrigger("Attack_01");
        Step(0.01, 0.01, 0.01);
        Assert.InRange(Steady.Garbage(() => Step(0.01, 0.01, 0.01), 200), 0, 200);
    }

    private void Step(params ReadOnlySpan<double> frames)
    {
        foreach (var frame in frames)
            stage.Step(frame);
    }
}
