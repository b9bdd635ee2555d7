namespace Vorn.Tiel.UI.Samples;

using System;
using System.IO;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Links;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>What windows find in the running game, for those that are shown without it: services that know nothing and do nothing.</summary>
internal sealed class GameStandIns
{
    private readonly Context game;

    private GameStandIns(Context game) => this.game = game;

    /// <summary>Puts them above a context, so that whatever is registered there takes their place.</summary>
    public static void PutAbove(Context context)
    {
        var contexts = Stage.Current.Contexts;
        var game = contexts.CreateLocal();
        game.RegisterInstance(new GameStandIns(game));
        foreach (var service in (ReadOnlySpan<Service>)[.. DefaultServices.All, .. OutGameServices.All])
        foreach (var name in service.Under)
            if (name == typeof(ITutorialModel))
                game.RegisterInstance(KnowAllLessons());
            else if (name == typeof(IRuneManager))
                game.Register(_ => StandIn.For<IRuneManager>(("GetRunes", FindRunes(contexts))));
            else if (name == typeof(IInAppPurchaseProcessor))
                game.Register<IInAppPurchaseProcessor>(_ => contexts.Current!.Make<InAppPurchaseProcessor>()!);
            else if (name.IsInterface)
                game.Register(name, _ => StandIn.For(name));
            else
                game.Register(name, _ => contexts.Current!.Make(name)!);

        game.Register(static _ => new ServerResponseMap(new RecordCache("nowhere", "0123456789abcdef")));
        game.Register(static services => new Preferences(services.CreateNow<UserFolder>().Preferences));
        game.RegisterInstance( // behind those that still write into it when they end
            UserFolder.Open(Directory.CreateTempSubdirectory("tiel-").FullName),
            static folder => Directory.Delete(folder.Path, true)
        );
        game.Register(static _ => StandIn.For<IDeepLinkProvider>());
        game.Register<IPortalService, LocalPortalService>();
        game.Register(static _ => StandIn.For<ICurrentLanguageTableAccessor>());
        if (LanguageConfig.InstanceAccess is { } language)
            game.RegisterParentInstance(language);
        game.Register(_ => contexts.Current!.Make<InvitationLinkProcessor>()!);
        game.RegisterInstance<INavigationOutGameModel>(new NavigationOutGameModel(ENavigationType.Shop));
        game.Register(static _ => StandIn.For<IObtainResourceManager>());
        game.Register(static _ => StandIn.For<INotiModel>());
        game.Register(static _ => StandIn.For<ITutorialNotifierInGame>());
        game.Register(static _ => StandIn.For<IInGameBossRaidModel>());
        context.LinkTo(game);
        context.Destroyed += game.Destroy;
    }

    /// <summary>Whether nobody answers to it, or only a stand-in.</summary>
    public static bool Lacks<T>(Context services)
        where T : class => services.TryResolve<T>() is not { } found || services.TryResolve<GameStandIns>()?.game.TryResolve<T>() == found;

    /// <summary>As they are for somebody who has none of them.</summary>
    private static Func<int, object> FindRunes(Contexts contexts) =>
        cardId => InfoRuneModel.GetRunes(cardId, contexts.Current!.CreateNow<TableFacade>());

    private static ITutorialModel KnowAllLessons() =>
        StandIn.For<ITutorialModel>(
            ("IsLoaded", new ReactiveProperty<bool>(true)),
            ("GetIsComplete", true),
            ("MainTutorialStep", new ReactiveProperty<EMainTutorialStep>(EMainTutorialStep.CompleteAll))
        );
}
