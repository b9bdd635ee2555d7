namespace Vorn.Tiel.UI.Samples;

using System;
using Vorn.Table;
using Vorn.Tiel.Adverts;
using Vorn.Tiel.FX;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Settings;
using Vorn.Tiel.Texts;

/// <summary>As much of the application as samples need.</summary>
/// <param name="isLong">Whether it speaks as if all words were longer.</param>
internal sealed class SampleContext(bool isLong) : ContextInitiatorBase
{
    private static readonly Lazy<TableFacade> Tables = new(static () =>
    {
        var tables = new TableFacade(new TableSetting("", CacheSetting.Instance.KEY_128), null!);
        ContentTables.Fill(tables.GetTableMap());
        return tables;
    });

    public override void InitiateContext(Context defaultContext)
    {
        GameStandIns.PutAbove(defaultContext);
        if (isLong)
            SpeakLong(defaultContext);
        defaultContext.RegisterParentInstance(Tables.Value);
        defaultContext.RegisterInstance(new SoundSystem());
        InterfaceServices.AddTo(defaultContext);
        HttpManager.Instance.IsOffline = true;
    }

    protected override void OnDestroy() => HttpManager.Instance.IsOffline = false;

    private static void SpeakLong(Context context)
    {
        var (usual, reword) = (LanguageConfig.InstanceAccess, LanguageConfig.Reword);
        LanguageConfig.Reword = Gallery.Lengthen;
        var language = new LanguageConfig();
        language.SetLanguage(ELanguageCode.en);
        LanguageConfig.Reword = reword;
        LanguageConfig.InstanceAccess = language;
        context.RegisterInstance(language, _ => LanguageConfig.InstanceAccess = usual);
    }
}

/// <summary>The services of a scene with windows: its own factories, a pool and a canvas for tooltips.</summary>
internal sealed class SampleSceneContext : ContextInitiatorBase
{
    private Context? context;

    public override void InitiateContext(Context defaultContext)
    {
        context = Stage.Contexts.Create("outgame").LinkTo(BootStrap.DefaultContext);
        context.RegisterInstance(new UIRoot(Transform, false));
        context.Register<RootCanvasPresenterFactory>();
        var pool = new ComponentPool(SceneObject.OnCanvas("pool", Transform).Transform);
        context.RegisterInstance(pool);
        context.Register<PoolingPresenterFactory>();
        context.Register<AdvertRewards>();

        var tooltips = InterfaceServices.Make("Tooltip_Root");
        context.RegisterInstance(new TooltipPositionHandler());
        context.Register(c => new TooltipPresenterFactory(c.Resolve<PresenterTemplateContainer>()!, pool, tooltips.Transform));
        tooltips.Transform.SetParent(Transform, false);
    }

    protected override void OnDestroy() => context?.Destroy();
}
