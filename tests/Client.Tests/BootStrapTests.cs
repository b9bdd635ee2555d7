namespace Vorn.Tiel;

using System;
using System.Linq;
using Vorn.Tiel.Platform;

public sealed class BootStrapTests : StageTest
{
    [Fact]
    public void The_application_context_is_filled_once_and_anew_after_it_was_destroyed()
    {
        Stage.Scenes.Define("Login", scene => scene.Add(Boot("Login")));
        Stage.Scenes.Define("Main", scene => scene.Add(Boot("Main")));
        Open("Login");
        Open("Main");
        Assert.Equal(["default", "Login 1", "Login 2", "Main 1", "Main 2"], Calls);

        Calls.Clear();
        Stage.Contexts.Get("default").Destroy();
        Open("Login");
        Assert.Equal(["default", "Login 1", "Login 2"], Calls);

        var context = Stage.Contexts.Get("default");
        Stage.Dispose();
        Assert.True(context.IsDestroyed);
    }

    [Fact]
    public void A_branch_takes_the_first_context_there_is_and_ends_with_it()
    {
        Stage.Contexts.Create("default").RegisterInstance("everywhere");
        var chosen = Stage.Contexts.Create("outgame").LinkTo("default");
        var index = Stage.Contexts.Names.ToList().IndexOf("ingame");
        var branch = Add("branch");
        var selectable = branch.AddComponent(new SelectableContext { ContextIndex1 = index, ContextIndex2 = index - 1 });
        Assert.Same(chosen, selectable.GetContext());

        Stage.Contexts.Create("ingame");
        Assert.Same(chosen, selectable.GetContext());
        Stage.Contexts.Get("default").Destroy();
        Assert.True(branch.IsDestroyed);
    }

    private void Open(string scene)
    {
        _ = Stage.Scenes.LoadAsync(scene);
        Step(0.01);
    }

    private SceneObject Boot(string scene)
    {
        var boot = new SceneObject("Boot");
        var initiators = new[] { "default", $"{scene} 1", $"{scene} 2" }
            .Select(name => boot.AddComponent(new Initiator(context => Say(context.Name == "default" ? name : "wrong"))))
            .ToArray();
        boot.AddComponent(new BootStrap(initiators[0], initiators[1], initiators[2]));
        return boot;
    }

    private sealed class Initiator(Action<Context> initiate) : ContextInitiatorBase
    {
        public override void InitiateContext(Context defaultContext) => initiate(defaultContext);
    }
}
