namespace Vorn.Tiel;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>Makes what the main screen needs, and takes over what the last battle has left for it.</summary>
public sealed class OutGameContextInitiator : ContextInitiatorBase
{
    private SceneWindows? windows;

    /// <summary>Where the scene's windows lie.</summary>
    public Transform UIRoot { get; init; } = null!;

    /// <summary>What is below it waits to be used again.</summary>
    public Transform PoolingUIRoot { get; init; } = null!;

    public Transform TooltipCanvasRoot { get; init; } = null!;

    public override void InitiateContext(Context defaultContext)
    {
        var context = Stage.Contexts.Create("outgame").LinkTo(defaultContext.Name!);
        var page = TakeParameter(context, defaultContext.CreateNow<SceneParameterHolderModel>());
        windows = new SceneWindows(context, UIRoot);
        var pool = new ComponentPool(PoolingUIRoot);
        context.RegisterInstance(pool);
        context.RegisterInstance<INavigationOutGameModel>(new NavigationOutGameModel(page));
        context.Register<IObtainResourceManager>(static services => new ObtainResourceManager(
            services.Resolve<UIRoot>()!,
            ObtainResourceSetting.Instance,
            services.Resolve<INavigationOutGameModel>()
        ));
        context.RegisterInstance(new TooltipPositionHandler());
        var templates = defaultContext.CreateNow<PresenterTemplateContainer>();
        context.RegisterInstance(new TooltipPresenterFactory(templates, pool, TooltipCanvasRoot));
        context.Register<INotiModel>(static services => new NotiModel(services));
        Service.Register(context, OutGameServices.All);
        defaultContext.CreateNow<LanguageConfig>().Load().FireAndForget();
        windows.HandOver();
    }

    protected override void OnDestroy() => windows?.End();

    /// <returns>The page to open.</returns>
    private static ENavigationType TakeParameter(Context context, SceneParameterHolderModel holder)
    {
        var parameter = holder.OutGameSceneParameter;
        holder.Flush();
        if (parameter is null)
            return ENavigationType.Battle;

        context.RegisterInstance(parameter);
        if (parameter.LastBattleResult is { } result)
            context.RegisterInstance(result);
        return parameter.NavigationType;
    }
}
