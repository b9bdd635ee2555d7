namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI;
using Vorn.Tiel.UI.Control;

/// <summary>
/// Registers what the things of a battle's scene ask for. Whoever adds a service adds its line here; what isn't registered is none to
/// those who can do without it.
/// </summary>
public sealed class InGameContextInitiator : ContextInitiatorBase
{
    private Context? inGameContext;
    private RootCanvasPresenterFactoryContainerModel? rootCanvasPresenterFactoryContainerModel;

    public HRMain System { get; init; } = null!;

    /// <summary>Lessons change it.</summary>
    public InGameMode? Flow { get; init; }

    public EntityRoot EntityRoot { get; init; } = null!;

    public VFXSystem? VFXSystem { get; init; }

    public BackgroundViewData Background { get; init; } = null!;

    public RoadAnchor? RoadAnchor { get; init; }

    public BattlePicture Picture { get; init; } = null!;

    public BattleCamera Camera { get; init; } = null!;

    /// <summary>Where widgets lie that belong to things of the battle.</summary>
    public FloatingUIRootBehaviour FloatingRoot { get; init; } = null!;

    public DamageTextManager DamageTexts { get; init; } = null!;

    public CameraScaler CameraScaler { get; init; } = null!;

    /// <summary>Where the scene's windows and clips lie.</summary>
    public Transform InGameUIRoot { get; init; } = null!;

    /// <summary>Where explanations show.</summary>
    public Transform TooltipCanvasRoot { get; init; } = null!;

    public HUDInGamePresenter Hud { get; init; } = null!;

    /// <summary>For a scene that nothing was left for.</summary>
    public InGameSceneParameter DefaultSceneParameter { get; init; } = new();

    public override void InitiateContext(Context defaultContext)
    {
        Profiler.LoadingStart();
        var context = inGameContext = Stage.Contexts.Create("ingame").LinkTo(defaultContext.Name!);
        context.RegisterInstance(new HREventSystem());
        var parameter = TakeParameter(defaultContext);
        context.RegisterInstance(parameter);
        context.RegisterInstance(Picture);
        if (VFXSystem != null)
            context.RegisterInstance(VFXSystem);

        System.Setup(parameter.preload);
        var game = context.CreateNow<HRGame>();
        context.RegisterParentInstance<ITickObserver>(game);
        context.RegisterParentInstance<IPlayerCommand>(game);
        context.RegisterParentInstance<IGameQuery>(game);
        context.RegisterParentInstance<ICheat>(game);

        context.RegisterInstance(System);
        if (Flow != null)
            context.RegisterInstance(Flow);
        context.RegisterInstance<IWorldObserver>(System);
        context.RegisterInstance<IManaObserver>(System);
        context.RegisterInstance<IPowerUpObserver>(System);
        context.RegisterInstance<IGameDataObserver>(System);

        context.RegisterInstance(EntityRoot);
        context.Register<MobSystem>();
        context.Register<MobEntityFactory>();
        context.Register<UnitEntityFactory>();
        context.Register<TowerEntityFactory>();
        context.Register<ProjectileSystem>();
        context.Register<ProjectileFactory>();
        context.Register<ObstacleSystem>();
        context.Register<ObstacleFactory>();
        context.RegisterInstance(Background);
        if (RoadAnchor != null)
            context.RegisterInstance(RoadAnchor);
        context.RegisterInstance(DamageTexts);
        RegisterPlayer(context, parameter.battleType);
        RegisterInterface(context);
        if (Profiler.Instance is { } profiler)
        {
            profiler.SetProjectileFactory(context.Resolve<ProjectileFactory>()!);
            profiler.SetDamageTextManager(DamageTexts);
        }
    }

    protected override void OnDestroy()
    {
        rootCanvasPresenterFactoryContainerModel?.Unregister();
        inGameContext?.Destroy();
    }

    private InGameSceneParameter TakeParameter(Context defaultContext)
    {
        var holder = defaultContext.TryResolve<SceneParameterHolderModel>();
        var parameter = holder?.InGameSceneParameter ?? DefaultSceneParameter;
        holder?.Flush();
        return parameter;
    }

    /// <summary>What the player at this device sees and does.</summary>
    private void RegisterPlayer(Context context, BattleType battleType)
    {
        context.RegisterInstance<IGlobalTouchEvent>(CameraScaler);
        context.RegisterInstance(new StealCamera(System));
        context.Register<CardActionSystem>();
        context.Register<IUsableObserver, HRUsableInfo>();
        var (ally, enemy) = (System.GetPlayer(FactionType.Ally)!, System.GetPlayer(FactionType.Enemy)!);
        var model = new InGameModel(
            context.Resolve<IPlayerCommand>()!,
            System,
            System,
            ally.WorldEntity,
            enemy.WorldEntity,
            ally.DeckEntity,
            enemy.DeckEntity,
            ally,
            enemy,
            battleType
        );
        context.RegisterInstance(model);
        context.RegisterInstance<IInGameModel>(model);
        context.RegisterInstance<IInGameBossRaidModel>(new InGameBossRaidModel(System));
        context.RegisterInstance<IInGamePlayerScoreModel>(new InGameInGamePlayerScoreModel());
    }

    private void RegisterInterface(Context context)
    {
        context.RegisterInstance(new UIRoot(InGameUIRoot, false));
        context.Register<RootCanvasPresenterFactory>();
        context.RegisterInstance(Hud);
        context.RegisterInstance<IInGameUIAnchor>(Hud);
        if (Hud.Object.GetComponentInChildren<SystemMessageRoot>(true) is { } messages)
            context.RegisterInstance<ISystemMessage>(messages); // where the battle has nothing to cover
        var lessons = new TutorialHelperInGame();
        context.RegisterInstance<ITutorialHelperInGame>(lessons);
        context.RegisterInstance<ITutorialNotifierInGame>(lessons);
        context.RegisterInstance(Camera);
        context.RegisterInstance<IFloatingUIRoot>(FloatingRoot);
        context.RegisterInstance<IFloatingUIVariant>(CameraScaler);
        var pool = new ComponentPool(SceneObject.OnCanvas("waiting", FloatingRoot.Transform).Transform);
        context.RegisterInstance(pool);
        context.RegisterInstance(new TooltipPositionHandler());
        context.Register(c => new TooltipPresenterFactory(c.Resolve<PresenterTemplateContainer>()!, pool, TooltipCanvasRoot));
        context.Register<FloatingPresenterFactory>();
        context.Register<PoolingPresenterFactory>();
        context.Register<IBattleClips, BattleClips>();
        rootCanvasPresenterFactoryContainerModel = context.Resolve<RootCanvasPresenterFactoryContainerModel>();
        rootCanvasPresenterFactoryContainerModel?.Register(context.CreateNow<RootCanvasPresenterFactory>());
    }
}
