namespace Vorn.Tiel.Platform;

using System.Collections.Generic;
using System.Threading.Tasks;

public sealed class SceneTests
{
    private readonly List<string> calls = [];

    [Fact]
    public void Components_wake_from_the_top_down_after_those_that_serve_them_and_stop_when_switched_off()
    {
        using var stage = new Stage();
        SceneObject? child = null;
        stage.Scenes.Define(
            "Battle",
            scene =>
            {
                var top = new SceneObject("top");
                top.AddComponent(new Witness(calls));
                child = new SceneObject("child");
                child.Transform.SetParent(top.Transform);
                child.AddComponent(new Witness(calls));
                scene.Add(top);
                scene.Add(new SceneObject("boot")).AddComponent(new Boot(calls));
            }
        );

        var loading = stage.Scenes.LoadAsync("Battle");
        stage.Step(0.03);
        Assert.True(loading.IsCompletedSuccessfully);
        Assert.Equal(["wake boot", "wake top", "enable top", "wake child", "enable child"], calls);

        calls.Clear();
        stage.Step(0.025);
        Assert.Equal(["start top", "start child", "fixed top", "fixed child", "frame top", "frame child", "late top", "late child"], calls);

        calls.Clear();
        child!.SetActive(false);
        stage.Step(0);
        child.Transform.Parent!.Object.Destroy();
        Assert.Equal(["disable child", "frame top", "late top", "disable top", "destroy child", "destroy top"], calls);
        Assert.False(child.IsAlive());
    }

    [Fact]
    public void Steps_go_on_for_the_rest_when_most_components_are_gone()
    {
        using var stage = new Stage();
        var items = new List<SceneObject>();
        for (var i = 0; i < 40; i++)
        {
            items.Add(stage.Scenes.Kept.Add(new SceneObject($"{i}")));
            items[i].AddComponent(new Witness(calls));
        }

        stage.Step(0);
        for (var i = 1; i < 40; i++)
            items[i].Destroy();
        stage.Step(0);
        calls.Clear();
        stage.Step(0);
        Assert.Equal(["frame 0", "late 0"], calls);
    }

    [Fact]
    public async Task An_unknown_scene_is_refused_with_the_names_of_those_that_exist()
    {
        using var stage = new Stage();
        stage.Scenes.Define("Gallery", _ => { });
        var refusal = await Assert.ThrowsAsync<global::System.ArgumentException>(() => stage.Scenes.LoadAsync("Galery"));
        Assert.Contains("There are: Gallery.", refusal.Message);
    }

    [Fact]
    public void What_the_end_of_the_program_cancels_has_not_failed()
    {
        Log.Written += Keep;
        using (var stage = new Stage())
        {
            stage.Quitting += static () => Log.Exception(new global::System.ObjectDisposedException("farewell"));
            stage.Quitting += static () => Log.Exception(new global::System.ArgumentException("farewell with a fault"));
        }

        Log.Written -= Keep;
        Assert.Equal(["ArgumentException: farewell with a fault"], calls);

        void Keep(LogLine line)
        {
            if (line.Text.Contains("farewell"))
                calls.Add(line.Text);
        }
    }

    private class Witness(List<string> calls) : Component, IFrameStep, ILateStep, IFixedStep
    {
        public void OnFrame() => Say("frame");

        public void OnLateFrame() => Say("late");

        public void OnFixedStep() => Say("fixed");

        protected override void OnWake() => Say("wake");

        protected override void OnEnable() => Say("enable");

        protected override void OnStart() => Say("start");

        protected override void OnDisable() => Say("disable");

        protected override void OnDestroy() => Say("destroy");

        private void Say(string what) => calls.Add($"{what} {Object.Name}");
    }

    private sealed class Boot(List<string> calls) : Component, IWakesFirst
    {
        protected override void OnWake() => calls.Add("wake boot");
    }
}
