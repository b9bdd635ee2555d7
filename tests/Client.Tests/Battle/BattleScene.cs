namespace Vorn.Tiel.HostRender;

using global::System;
using global::System.IO;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;
using Vorn.Tiel.UI.Samples;

/// <summary>The scene of a battle with its services and both sides, and nothing to see.</summary>
public sealed class BattleScene
{
    private readonly Stage stage;

    /// <param name="dress">Adds views below the object of a side.</param>
    public BattleScene(Stage stage, HRGame game, Action<SceneObject, FactionType>? dress = null)
    {
        this.stage = stage;
        Context = stage.Contexts.Create("ingame").LinkTo(CreateUsual());
        Context.RegisterInstance(new HREventSystem());
        Context.RegisterParentInstance(game);
        Context.RegisterParentInstance<ITickObserver>(game);
        Context.RegisterParentInstance<IPlayerCommand>(game);
        Context.RegisterParentInstance<IGameQuery>(game);
        Context.RegisterParentInstance<ICheat>(game);

        // Both sides are set up before anything wakes.
        var root = new SceneObject("battle");
        Main = root.AddComponent<HRMain>();
        foreach (var faction in new[] { FactionType.Ally, FactionType.Enemy })
        {
            var side = new SceneObject($"{faction}");
            side.Transform.SetParent(root.Transform);
            dress?.Invoke(side, faction);
            Main.players.Add(side.AddComponent(new PlayerEntity { serializedFaction = faction }));
        }

        Main.Setup(false);
        Context.RegisterParentInstance<IWorldObserver>(Main);
        Context.RegisterParentInstance<IManaObserver>(Main);
        Context.RegisterParentInstance<IPowerUpObserver>(Main);
        Context.RegisterParentInstance<IGameDataObserver>(Main);
        stage.Scenes.Kept.Add(root);
    }

    public Context Context { get; }

    public HRMain Main { get; }

    /// <summary>Connects the views to the session's battle and waits until they are shown.</summary>
    public void Connect()
    {
        var connecting = Main.OnDataInit();
        for (var i = 0; i < 20 && !Main.GameReady.CurrentValue; i++)
            stage.Step(0);
        if (connecting.IsFaulted)
            connecting.GetAwaiter().GetResult();
        Assert.True(Main.GameReady.CurrentValue, "The views never got ready.");
    }

    /// <summary>What every battle's scene has, for tests that don't bring their own.</summary>
    private Context CreateUsual()
    {
        var usual = stage.Contexts.CreateLocal();
        usual.RegisterParentInstance(BattleTest.Tables);
        usual.Register(static _ => PerformanceSetting.Load());
        usual.Register(static _ => new InGameSceneParameter());
        usual.Register(static _ => new BattlePicture());
        usual.Register(static _ => new Preferences(Path.Join(Path.GetTempPath(), Path.GetRandomFileName())));
        usual.Register(_ => BattleBench.CreateModel(Main, Context.Resolve<IPlayerCommand>()!));
        usual.Register(static _ => StandIn.For<IInGameModel>());
        usual.Register<IInGamePlayerScoreModel>(static _ => new InGameInGamePlayerScoreModel()); // asked in every frame, where a stand-in leaves garbage
        foreach (
            var system in new[]
            {
                typeof(MobSystem),
                typeof(MobEntityFactory),
                typeof(UnitEntityFactory),
                typeof(TowerEntityFactory),
                typeof(ProjectileSystem),
                typeof(ProjectileFactory),
                typeof(ObstacleSystem),
                typeof(ObstacleFactory),
            }
        )
            usual.Register(system, _ => Context.Make(system)!);

        AddComponent<EntityRoot>();
        AddComponent<VFXSystem>();
        AddComponent<DamageTextManager>();
        AddComponent<BackgroundViewData>();
        AddComponent<RoadAnchor>();
        AddComponent<BattleCamera>();
        foreach (
            var type in new[]
            {
                typeof(ISystemMessage),
                typeof(ISystemPopup),
                typeof(IBattleClips),
                typeof(IUsableObserver),
                typeof(IInGameUIAnchor),
                typeof(IShutDownStateModel),
                typeof(ITutorialNotifierInGame),
                typeof(IBackButtonProcessor),
            }
        )
            usual.Register(type, _ => StandIn.For(type));
        return usual;

        void AddComponent<T>()
            where T : Component, new() => usual.Register(_ => stage.Scenes.Kept.Add(new SceneObject(typeof(T).Name)).AddComponent<T>());
    }

    public void Close()
    {
        Main.Object.Destroy();
        Context.Destroy();
    }
}
