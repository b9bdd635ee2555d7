namespace Vorn.Tiel.HostRender.System;

using global::System;
using global::System.Collections.Generic;
using Google.Protobuf;
using Vorn.Tiel.Host.SyncData.Data;

public sealed class EventSystemTests : IDisposable
{
    private readonly HREventSystem bus = new();
    private readonly List<string> calls = [];

    public void Dispose() => bus.Dispose();

    [Fact]
    public void Events_reach_those_who_asked_for_their_type_in_the_order_of_their_registration()
    {
        var (a, b, c) = (Listen("a"), Listen("b"), Listen("c"));
        bus.UnregisterEvent(typeof(HREventRefreshUnit), b);
        bus.RegisterEvent(typeof(HREventRefreshUnit), b);
        bus.RegisterEvent(typeof(HREventRefreshUnit), a);
        bus.RegisterEvent(typeof(EventSendEmoticon), c);

        bus.RaiseEvent(new HREventRefreshUnit(5));
        Assert.Equal(["a 5", "c 5", "b 5", "a 5"], calls);

        calls.Clear();
        bus.RaiseEvent(new HREventRaidBossSpawned(5, 1));
        bus.RaiseMessageEvent(new EventSendDialog());
        bus.RaiseMessageEvent(new EventSendEmoticon());
        Assert.Equal(["c EventSendEmoticon"], calls);
    }

    [Fact]
    public void Who_leaves_during_an_event_misses_it_who_comes_waits_for_the_next_and_nobody_else_is_robbed()
    {
        var last = new Listener("last", calls);
        var late = new Listener("late", calls);
        Listen("first").Act = () =>
        {
            bus.UnregisterEvent(typeof(HREventRefreshUnit), last);
            bus.RegisterEvent(typeof(HREventRefreshUnit), late);
        };
        bus.RegisterEvent(typeof(HREventRefreshUnit), last);
        Listen("stays");

        bus.RaiseEvent(new HREventRefreshUnit(1));
        Assert.Equal(["first 1", "stays 1"], calls);
    }

    [Fact]
    public void A_battle_that_is_over_has_no_bus_and_a_new_one_takes_its_place()
    {
        Listen("a").Act = bus.Dispose;
        Listen("b");
        bus.RaiseEvent(new HREventRefreshUnit(1));
        Assert.Equal(["a 1"], calls);
        Assert.Null(HREventSystem.Instance);

        using var next = new HREventSystem();
        bus.Dispose();
        Assert.Same(next, HREventSystem.Instance);
    }

    private Listener Listen(string name)
    {
        var listener = new Listener(name, calls);
        bus.RegisterEvent(typeof(HREventRefreshUnit), listener);
        return listener;
    }

    private sealed class Listener(string name, List<string> calls) : IHREventListener
    {
        public Action? Act { get; set; }

        public void OnEvent(IHREvent hrEvent)
        {
            calls.Add($"{name} {hrEvent.Tick}");
            Act?.Invoke();
        }

        public void OnMessageEvent(IMessage message) => calls.Add($"{name} {message.Descriptor.Name}");
    }
}
