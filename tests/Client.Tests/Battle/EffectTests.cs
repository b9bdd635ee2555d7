namespace Vorn.Tiel.Effects;

using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Numerics;
using System.Threading;
using R3;
using SkiaSharp;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;

public sealed class EffectTests : StageTest
{
    private readonly List<VFXEntity> made = [];
    private readonly SceneObject home;
    private readonly VFXPlayer player;

    public EffectTests()
    {
        Stage.Assets.Add("fx_", key => new Template(key, () => Make(key)));
        home = Add("effects");
        home.SetActive(false);
        var system = home.AddComponent(
            new VFXSystem
            {
                CommonEntries = [Entry("short"), Entry("loop"), Entry("loop", "second"), Entry("few"), Entry("stops"), Entry("fails")],
            }
        );
        Stage.Contexts.Create("ingame").RegisterInstance(system);
        home.SetActive(true);
        player = Add("somebody").AddComponent<VFXPlayer>();
    }

    /// <summary>Names of the effects that play, by their assets.</summary>
    private string Playing =>
        string.Join(' ', made.Where(static e => e.State == VFXEntity.EState.Playing).Select(static e => e.Object.Name));

    [Fact]
    public void Held_effects_end_with_a_stop_with_their_token_their_cancellation_or_their_player()
    {
        var token = new ReactiveProperty<int>(3);
        using var cancellation = new CancellationTokenSource();
        player.Play("loop");
        Assert.Equal("loop second", Playing);
        player.Stop("loop");
        Assert.Equal("", Playing);
        var data = Entry("loop");
        player.Play(data, TestContext.Current.CancellationToken, VFXPlayerParameter.Empty);
        player.Stop("");
        Assert.Equal("loop", Playing);
        player.Stop(data.AssetId);

        player.Play(
            "loop",
            new VFXPlayerParameter
            {
                Param = VFXPlayerParam.Token,
                Token = token,
                TokenValue = 3,
            }
        );
        player.Play(Entry("loop"), cancellation.Token, VFXPlayerParameter.Empty);
        Step(0.1, 0.1);
        Assert.Equal("loop second loop", Playing);
        token.Value++;
        Step(0.1);
        Assert.Equal("loop", Playing);
        cancellation.Cancel();
        Step(0.1);
        Assert.Equal("", Playing);

        player.Play("loop");
        player.Play("short");
        player.Object.SetActive(false);
        Assert.Equal("", Playing);
        player.Play("loop");
        Assert.Equal("", Playing);
    }

    [Fact]
    public void An_effect_that_nobody_holds_outlives_its_object_and_ends_by_itself()
    {
        player.Transform.Position = new Vector3(1, 2, 3);
        player.Object.SetActive(false);
        player.Play("short", VFXPlayerParameter.FireForget);
        player.Play("loop", new VFXPlayerParameter { Param = VFXPlayerParam.FireForget | VFXPlayerParam.Ground });
        player.Stop("short");
        player.Object.Destroy();
        Assert.Equal("short loop second", Playing);
        Assert.Equal([new Vector3(1, 2, 3), new Vector3(1, 0, 3)], made.Take(2).Select(static e => e.Transform.Position));

        Pass(0.7);
        Assert.Equal("loop second", Playing);
        Pass(0.5);
        Assert.Equal("", Playing);
    }

    [Fact]
    public void There_are_only_so_many_of_an_asset_and_the_youngest_of_a_player()
    {
        for (var i = 0; i < 3; i++)
            player.Play("few", VFXPlayerParameter.FireForget);
        Assert.Equal("few few", Playing);
        for (var i = 0; i < 3; i++)
            player.Play("few");
        Assert.Equal("few few few", Playing);
        Pass(1.2);
        Assert.Equal("", Playing);

        player.Play("few", VFXPlayerParameter.FireForget);
        Assert.Equal(4, made.Count);
    }

    [Fact]
    public void An_effect_follows_its_object_and_the_time_that_others_give_it()
    {
        var (time, isOn) = (new ReactiveProperty<float>(0.25f), new ReactiveProperty<bool>());
        player.Play(
            "loop",
            new VFXPlayerParameter
            {
                Param = VFXPlayerParam.TickTime | VFXPlayerParam.Switch | VFXPlayerParam.Ground,
                TickTime = time,
                Switch = isOn,
            }
        );
        player.Transform.Position = new Vector3(1, 2, 0);
        Pass(2);
        Assert.Equal((0.25f, Vector3.UnitX, false), (made[0].Time, made[0].Transform.Position, made[0].SwitchParts[0].IsActive));
        (time.Value, isOn.Value) = (1, true);
        Step(0.1);
        Assert.Equal((1, 1, true), (made[0].Time, made[0].Share, made[0].SwitchParts[0].IsActive));
    }

    [Fact]
    public void An_effect_whose_behaviour_fails_or_wants_to_stop_is_over_at_once()
    {
        player.Play("stops");
        Assert.Equal(["play", "stop"], Calls);
        var lines = Logged(() => player.Play("fails"));
        Assert.Single(lines, static line => line.Contains("broken", System.StringComparison.Ordinal));
        Assert.Equal("", Playing);
    }

    [Fact]
    public void A_buff_that_ends_leaves_the_same_look_to_another()
    {
        home.AddComponent(new VFXStateEntities { StateVFXDataList = [State(BuffType.ShieldOnce), State(BuffType.ShieldImmune)] });
        var unit = Add("unit");
        unit.SetActive(false);
        unit.AddComponent<VFXPlayer>();
        var states = unit.AddComponent<VFXStatePlayer>();
        unit.SetActive(true);

        Show(BuffType.ShieldOnce, BuffType.ShieldImmune);
        Assert.Equal("loop loop", Playing);
        Show(BuffType.ShieldImmune);
        Assert.Equal("loop", Playing);
        Show();
        Assert.Equal("", Playing);

        void Show(params BuffType[] buffs)
        {
            states.OnUpdateState(new Buffs(buffs));
            Step(0.1);
        }

        static StateVFXData State(BuffType buff) => new() { templateAsset = "fx_loop", buffType = (VFXBuffType)buff };
    }

    [Fact]
    public void An_unknown_effect_is_named_once()
    {
        var lines = Logged(() =>
        {
            player.Play("nothing");
            player.Play("nothing");
            player.Play("");
        });
        Assert.Equal(["Warning: There is no effect \"nothing\"."], lines);
    }

    [Fact]
    public void Parts_take_on_the_colours_of_an_owner_and_give_them_back()
    {
        var part = new Part { Colour = SKColors.Red };
        var binder = new VisualBinder { Parts = [(part, 1), (part, 7)] };
        binder.SetColorSet([SKColors.White, SKColors.Blue]);
        Assert.Equal(SKColors.Blue, part.Colour);
        binder.SetColorSet(null);
        Assert.Equal(SKColors.Red, part.Colour);
    }

    [Fact]
    public void Marks_stand_around_their_middle_and_the_first_ones_are_awake()
    {
        var circle = Add("circle")
            .AddComponent(
                new VFXDistributeCircle
                {
                    Distance = 2,
                    Markers = Marks(5),
                    AwakeningMarkers = Marks(5),
                }
            );
        circle.SetTargetCount(4, 2);
        Assert.Equal([false, false, true, true, false], circle.Markers.Select(static m => m.ActiveSelf));
        Assert.Equal([true, true, false, false, false], circle.AwakeningMarkers.Select(static m => m.ActiveSelf));
        Assert.Equal(2, circle.AwakeningMarkers[1].Transform.Position.X, 3);
        Assert.Equal(-2, circle.Markers[2].Transform.Position.Z, 3);
        circle.SetTargetCount(0, 3);
        Assert.DoesNotContain(circle.Markers.Concat(circle.AwakeningMarkers), static m => m.ActiveSelf);

        List<SceneObject> Marks(int count) => [.. Enumerable.Range(0, count).Select(_ => Add("mark"))];
    }

    [Fact]
    public void The_effects_that_come_with_the_game_can_all_be_read()
    {
        List<string> problems = [];
        var folder = Path.Join(System.AppContext.BaseDirectory, "content", "effects");
        var rows = EffectFile.Read(File.ReadLines(Path.Join(folder, EffectFile.Name)), problems.Add);
        Assert.Empty(problems);
        Assert.Equal(rows.Count, rows.DistinctBy(static row => row.Id).Count());

        var shots = ShotFile.Read(File.ReadLines(Path.Join(folder, ShotFile.Name)), problems.Add);
        var tables = EffectTables.Read(File.ReadLines(Path.Join(folder, EffectTables.Name)), problems.Add);
        Assert.Empty(problems);
        var named = tables.Named.Concat(shots.SelectMany(static shot => new[] { shot.Hit, shot.Explosion, shot.Notice, shot.Back }));
        Assert.Empty(named.Where(static id => id.Length > 0).Except(rows.Select(static row => row.Id)));
    }

    [Theory]
    [InlineData("Hit 0.2", "expected: id seconds")]
    [InlineData("Hit soon : burst red 1", "soon is no number")]
    [InlineData("Hit 0.2 at=Elbow : burst red 1", "no option at=Elbow")]
    [InlineData("Hit 0.2 : burst red 1, storm red 1", "no shape storm")]
    [InlineData("Hit 0.2 : burst reddish 1", "reddish is no colour")]
    [InlineData("Hit 0.2 : burst red 1 sign=Nose", "no sign Nose")]
    public void A_slip_in_the_effects_is_reported_with_its_line(string line, string problem)
    {
        List<string> problems = [];
        Assert.Empty(EffectFile.Read(["# all", line], problems.Add));
        Assert.StartsWith("effects.txt(2): ", Assert.Single(problems));
        Assert.Contains(problem, problems[0]);
    }

    private void Pass(double seconds)
    {
        for (double passed = 0; passed < seconds; passed += 0.1)
            Step(0.1);
    }

    private static VFXData Entry(string id, string? asset = null) =>
        new()
        {
            id = id,
            templateAsset = $"fx_{asset ?? id}",
            sync = true,
        };

    private SceneObject Make(string key)
    {
        var item = new SceneObject(key);
        var part = new SceneObject("part");
        part.Transform.SetParent(item.Transform, false);
        if (key is "stops" or "fails")
            item.AddComponent(new Behaviour(this, key == "fails"));
        made.Add(
            item.AddComponent(
                new VFXEntity
                {
                    Length = key == "short" ? 0.5f : 1,
                    IsEndless = key is "loop" or "second",
                    MostRunning = key == "few" ? 2 : 0,
                    MostPerPlayer = key == "few" ? 1 : 0,
                    SwitchParts = [part],
                }
            )
        );
        return item;
    }

    private sealed class Buffs(BuffType[] buffs) : IBuffChecker
    {
        public bool IsValid => true;

        public bool CheckBuff(BuffType buffType) => buffs.Contains(buffType);

        public bool CheckProjBuff(BuffType buffType) => false;
    }

    private sealed class Part : IColoured
    {
        public SKColor Colour { get; set; }
    }

    private sealed class Behaviour(EffectTests test, bool fails) : Component, IVFXController
    {
        public bool Tickable => true;

        public float Time => 0;

        public void OnPlay(IVFXEntity effect)
        {
            if (fails)
                throw new System.InvalidOperationException("broken");

            test.Say("play");
            effect.RecommendStop();
        }

        public void OnTick(float deltaTime, float internalTime, IVFXEntity effect) => test.Say("tick");

        public void OnStop(IVFXEntity effect)
        {
            if (!fails)
                test.Say("stop");
        }
    }
}
