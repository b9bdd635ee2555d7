namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Controller;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.Platform;

public sealed class EntityTests : StageTest
{
    [Fact]
    public void An_entity_leads_the_controllers_of_its_object_through_its_life()
    {
        var entity = Add("unit").AddComponent(new View(Say));
        Assert.Equal(["entity wakes"], Calls);

        var (other, _) = Make("a", "b");
        Assert.Equal(["entity wakes", "entity wakes", "a wakes", "b wakes"], Calls);
        Calls.Clear();

        other.OnEndEvent.Subscribe(e => Say($"{e.Id} ended, running {e.Behaviour.IsRunning}"));
        other.Setup(FactionType.Enemy, 7);
        other.Connect("data");
        other.Begin();
        other.Begin();
        other.Tick(100);
        other.End();
        Assert.Equal(
            [
                "connected data",
                "entity begins",
                "a begins",
                "b begins",
                "entity 100",
                "a 100",
                "b 100",
                "disconnected data",
                "a ends",
                "b ends",
                "7 ended, running True",
            ],
            Calls
        );
        Assert.Equal((false, null, FXExtraInfo.FactionEnemy), (other.IsRunning, other.Data, other.ExtraInfo));

        Calls.Clear();
        other.Object.Destroy();
        Assert.Equal(["a is gone", "b is gone"], Calls);
        entity.End();
    }

    [Fact]
    public void Subscriptions_end_with_what_they_are_tied_to()
    {
        var entity = Add("unit").AddComponent(new View(Say));
        entity.Connect("data");
        Tie("connection").DisposeOnDisconnect(entity);
        Tie("run").DisposeOnEnd(entity);
        Tie("life").DisposeOnDestroy(entity);
        Calls.Clear();

        entity.Disconnect();
        entity.Disconnect();
        entity.End();
        entity.Object.Destroy();
        Tie("too late").DisposeOnEnd(entity);
        Assert.Equal(["connection", "disconnected data", "run", "life", "too late"], Calls);

        IDisposable Tie(string name) => Disposable.Create(() => Say(name));
    }

    [Fact]
    public void Plans_come_true_in_the_order_of_their_ticks_and_are_dropped_with_the_data_and_at_the_end()
    {
        var (entity, _) = Make("a");
        Calls.Clear();
        Plan(500);
        Plan(300);
        Plan(300, () => Plan(200));
        entity.Tick(299);
        entity.Tick(300);
        entity.Tick(1000);
        Assert.Equal(["300", "300", "200", "500"], Calls.FindAll(c => char.IsDigit(c[0])));

        Calls.Clear();
        Plan(1100);
        entity.End();
        Plan(1200);
        entity.Tick(2000);
        Assert.Equal(["1200"], Calls.FindAll(c => char.IsDigit(c[0])));

        Calls.Clear();
        entity.Connect("data");
        Plan(2100);
        entity.Disconnect();
        entity.Tick(3000);
        Assert.DoesNotContain("2100", Calls);

        void Plan(int tick, Action? act = null) => entity.AddTimeLineEvent(new HREntityEventParam<Action?> { Tick = tick, Param1 = act });
    }

    [Fact]
    public void Anchors_answer_before_their_unit_is_shown_and_others_may_answer_for_them()
    {
        var body = new SceneObject("body");
        var muzzle = new SceneObject("muzzle");
        var unit = new SceneObject("unit");
        muzzle.Transform.SetParent(body.Transform);
        body.Transform.SetParent(unit.Transform);
        unit.AddComponent(new AnchorNode { Anchors = [new(AnchorType.Shoot, 0, muzzle), new(AnchorType.Body, 0, body)] });
        var entity = unit.AddComponent(new View(Say));
        unit.SetActive(false);

        entity.SetLayer(AnchorType.Body, Layer.CharacterSelectLayerMask);
        Assert.Equal((0, 9, 9), (unit.Layer, body.Layer, muzzle.Layer));
        Assert.Equal((muzzle, unit), (entity.GetAnchorNode(AnchorType.Shoot, 0), entity.GetAnchorNode(AnchorType.Shoot, 1)));
        Assert.Null(entity.GetAnchorRawNode(AnchorType.Head, 0));

        unit.AddComponent(new Cell(body));
        Assert.Same(body, entity.GetAnchorNode(AnchorType.BoardCell, 0));
    }

    [Fact]
    public void A_prediction_stands_until_the_host_says_something_else_or_its_time_is_over()
    {
        var value = new SyncValue<int>(1000);
        value.SetHostValue(10);
        value.ValueAsObservable().Subscribe(v => Say($"{v}"));
        value.SetClientValue(7, 5000);
        value.OnTick(5999);
        value.OnTick(6000);
        value.SetHostValue(10);
        Assert.Equal(["10", "7", "10"], Calls);

        value.SetClientValue(7, 5000);
        value.SetHostValue(12);
        Assert.Equal(12, value.Value);
        value.SetClientValue(7, 5000);
        value.SetClientValue(4, 5500);
        value.OnTick(6499);
        Assert.Equal(4, value.Value);
        value.OnTick(6500);
        Assert.Equal(12, value.Value);
    }

    private (View Entity, SceneObject Object) Make(params string[] controllers)
    {
        var made = new SceneObject("unit");
        var entity = made.AddComponent(new View(Say));
        foreach (var name in controllers)
            made.AddComponent(new Part(name, Say));
        Stage.Scenes.Kept.Add(made);
        return (entity, made);
    }

    private sealed class View(Action<string> say) : HRDataEntityBehaviour<string>
    {
        protected override bool UseTimeLine => true;

        protected override void OnAwake() => say("entity wakes");

        protected override void OnBegin() => say("entity begins");

        protected override void OnTick(int tick) => say($"entity {tick}");

        protected override void OnConnected(string data) => say($"connected {data}");

        protected override void OnDisconnected(string data) => say($"disconnected {data}");

        protected override void OnTimeLineEvent(IHREntityEvent entityEvent)
        {
            say($"{entityEvent.Tick}");
            (entityEvent as HREntityEventParam<Action?>)?.Param1?.Invoke();
        }
    }

    private sealed class Part(string name, Action<string> say) : HRController
    {
        public override void OnAwake() => say($"{name} wakes");

        public override void Begin() => say($"{name} begins");

        public override void End() => say($"{name} ends");

        public override void OnTick(int tick, IHREntity entity) => say($"{name} {tick}");

        public override void OnDispose() => say($"{name} is gone");
    }

    private sealed class Cell(SceneObject node) : Component, IAnchorNodeOverride
    {
        public SceneObject? GetNode(AnchorType anchorType, int tag) => anchorType == AnchorType.BoardCell ? node : null;
    }
}
