namespace Vorn.Tiel.HostRender.View;

using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// Registers what the things of a battle's scene ask for. Whoever adds a service adds its line here; what isn't registered is none to
/// those who can do without it.
/// </summary>
public sealed class InGameContextInitiator : ContextInitiatorBase
{
    private Context? inGameContext;

    public HRMain System { get; init; } = null!;

    public EntityRoot EntityRoot { get; init; } = null!;

    public VFXSystem? VFXSystem { get; init; }

    public BackgroundViewData Background { get; init; } = null!;

    public BattlePicture Picture { get; init; } = null!;

    public BattleCamera Camera { get; init; } = null!;

    /// <summary>Where widgets lie that belong to things of the battle.</summary>
    public FloatingUIRootBehaviour FloatingRoot { get; init; } = null!;

    public HitNumbers HitNumbers { get; init; } = null!;

    /// <summary>For a scene that nothing was left for.</summary>
    public InGameSceneParameter DefaultSceneParameter { get; init; } = new();

    public override void InitiateContext(Context defaultContext)
    {
        var context = inGameContext = Stage.Contexts.Create("ingame").LinkTo(defaultContext.Name!);
        context.RegisterInstance(new HREventSystem());
        context.RegisterInstance(DefaultSceneParameter);
        context.RegisterInstance(Picture);
        if (VFXSystem != null)
            context.RegisterInstance(VFXSystem);

        System.Setup(DefaultSceneParameter.preload);
        var game = context.CreateNow<HRGame>();
        context.RegisterParentInstance<ITickObserver>(game);
        context.RegisterParentInstance<IPlayerCommand>(game);
        context.RegisterParentInstance<IGameQuery>(game);
        context.RegisterParentInstance<ICheat>(game);

        context.RegisterInstance(System);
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
        context.RegisterInstance(Background);
        context.RegisterInstance(HitNumbers);

        context.RegisterInstance(Camera);
        context.RegisterInstance<IFloatingUIRoot>(FloatingRoot);
        context.RegisterInstance(new ComponentPool(SceneObject.OnCanvas("waiting", FloatingRoot.Transform).Transform));
        context.Register<FloatingPresenterFactory>();
    }

    protected override void OnDestroy() => inGameContext?.Destroy();
}
