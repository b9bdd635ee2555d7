namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;

public sealed class ContextTests : IDisposable
{
    private readonly Stage stage = new();

    [Fact]
    public void Objects_are_made_once_when_asked_for_and_disposed_in_the_order_of_registration()
    {
        var calls = new List<string>();
        var app = stage.Contexts.Create("default");
        app.RegisterInstance(calls);
        app.Register(typeof(Clock), typeof(Clock), typeof(IClock));
        app.Register<Diary>();
        app.Register<IUnused, Unused>();
        var scene = stage.Contexts.Create("ingame").LinkTo("default");
        scene.RegisterParentInstance<IDisposable>(app.CreateNow<Clock>());
        scene.Register<Player>();

        var player = scene.Resolve<Player>()!;
        Assert.Same(app.Resolve<IClock>(), player.Diary.Clock);
        Assert.Null(player.Missing);
        Assert.Null(scene.Resolve<Unused>());
        Assert.Throws<ArgumentException>(() => app.Register<Diary>());

        var item = stage.Scenes.Kept.Add(new SceneObject());
        Assert.Same(player, item.AddComponent<Reader>().Player);

        app.Destroy();
        Assert.Equal(["clock", "diary", "player"], calls);
        Assert.True(item.IsDestroyed);
        Assert.Null(stage.Contexts.Find("ingame"));
    }

    public void Dispose() => stage.Dispose();

    private interface IClock;

    private interface IUnused;

    private class Noted(List<string> calls, string name) : IDisposable
    {
        public void Dispose() => calls.Add(name);
    }

    private sealed class Clock(List<string> calls) : Noted(calls, "clock"), IClock;

    private sealed class Diary(List<string> calls, IClock clock) : Noted(calls, "diary")
    {
        public IClock Clock => clock;
    }

    private sealed class Unused(List<string> calls) : Noted(calls, "unused"), IUnused;

    private sealed class Player(List<string> calls, Diary diary, Random? missing) : Noted(calls, "player")
    {
        public Diary Diary => diary;

        public Random? Missing => missing;
    }

    private sealed class Reader : Component
    {
        [Inject]
        private readonly Player? player;

        public Player? Player => player;
    }
}
