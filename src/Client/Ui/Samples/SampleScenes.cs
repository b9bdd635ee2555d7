namespace Vorn.Tiel.UI.Samples;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// Windows with goods that nobody sells and news that never happened: scenes "ui/NAME", to be judged by eye and played with;
/// "long/ui/NAME" is the same in a language with long words.
/// </summary>
public static class SampleScenes
{
    /// <summary>Before the names of the scenes that <see cref="DefineInGame"/> defines.</summary>
    public const string InGame = "game/";

    /// <summary>What opens a window, by its scene's name.</summary>
    private static readonly Lazy<SortedDictionary<string, Sample>> Samples = new(Find);

    /// <summary>What opens all windows, by name.</summary>
    public static IEnumerable<(string Name, Func<Context, Task> Open)> All =>
        Samples.Value.Select(static sample => (sample.Key, sample.Value.Open));

    /// <summary>What opens the windows that need the game itself, by name.</summary>
    internal static IEnumerable<(string Name, Func<Context, Task> Open)> OnlyInGame =>
        Samples.Value.Where(static sample => sample.Value.OnlyInGame).Select(static sample => (sample.Key, sample.Value.Open));

    public static void Define(Stage stage)
    {
        var layouts = InterfaceAssets.AddTo(stage);
        foreach (var (name, (open, onlyInGame)) in Samples.Value)
        {
            if (onlyInGame)
                continue;

            stage.Scenes.Define($"ui/{name}", scene => Build(scene, open, false));
            stage.Scenes.Define($"long/ui/{name}", scene => Build(scene, open, true));
        }

        void Build(Scene scene, Func<Context, Task> open, bool isLong)
        {
            layouts.Reword = isLong ? Gallery.Lengthen : null;
            SampleScenes.Build(scene, open, isLong);
        }
    }

    /// <summary>
    /// Scenes "game/NAME": the same windows over the main screen, with the game's own services and the records of a player of this device.
    /// "game/" is that screen alone.
    /// </summary>
    public static void DefineInGame(Stage stage)
    {
        stage.Scenes.Define(InGame, static scene => scene.Preparation = Visit(scene.Name[InGame.Length..]));
        foreach (var name in Samples.Value.Keys)
            stage.Scenes.Define(InGame + name, static scene => scene.Preparation = Visit(scene.Name[InGame.Length..]));
    }

    private static async Task Visit(string name)
    {
        await Stage.Current.Scenes.LoadAsync(SceneProcessor.LoginScene);
        var login = Stage.Current.Contexts.Get("login");
        if (login.CreateNow<IPortalService>().LastLoginType == EPortalLoginType.None)
            login
                .CreateNow<ILoginSceneProcessor>()
                .RequestLogin(new PlatformLoginTypeInfo(AuthProcessor.EPlatformLoginType.Portal, EPortalLoginType.Guest))
                .FireAndForget();
        var services = Stage.Current.Contexts.Get(BootStrap.DefaultContext);
        var scenes = services.CreateNow<SceneProcessor>();
        var first = await scenes.CurSceneNameObservable.Until(static scene =>
            scene == SceneProcessor.OutGameScene || scene.StartsWith(SceneProcessor.InGameScene, StringComparison.Ordinal)
        );
        if (first != SceneProcessor.OutGameScene || !services.TryResolve<ITutorialModel>().IsMainComplete())
            throw new InvalidDataException(
                "This player is still in a battle or in the first lessons. Play to their end, or name another folder in TIEL_HOME."
            );

        if (name.Length > 0)
            GreetNobody(services);
        await scenes.UntilChangingComplete;
        if (Samples.Value.TryGetValue(name, out var sample))
            await sample.Open(Stage.Current.Contexts.Get("outgame"));
    }

    /// <summary>Nothing else should come over the window that is looked at.</summary>
    private static void GreetNobody(Context services)
    {
        var seen = services.CreateNow<ServerCacheModel>();
        seen.ShownSeasonOpen.SetShownSeasonId(services.CreateNow<ISeasonModel>().SeasonId.CurrentValue);
        seen.ReleaseNote.SetReadSerialNumber(int.MaxValue);
        seen.OnyxShop.SetCheck(true);
        seen.BloodGemShop.SetCheck(true);
        var screen = Stage.Current.Contexts.Get("outgame");
        screen.CreateNow<IInviteAdProcessor>().Postpone();
        screen.CreateNow<IEventPurchaseAdProcessor>().Postpone();
    }

    private static void Build(Scene scene, Func<Context, Task> open, bool isLong)
    {
        // another scene may have left other services
        Stage.Current.Contexts.Find(BootStrap.DefaultContext)?.Destroy();

        var page = SceneObject.OnCanvas("page");
        page.AddComponent<Canvas>();
        page.AddComponent(new BootStrap(page.AddComponent(new SampleContext(isLong)), page.AddComponent<SampleSceneContext>()));
        page.AddComponent(new Opening(open));
        scene.Add(page);
    }

    private static SortedDictionary<string, Sample> Find()
    {
        var found = new SortedDictionary<string, Sample>();
        foreach (var type in typeof(SampleScenes).Assembly.GetTypes())
            if (type is { IsAbstract: true, IsSealed: true }) // a static class; looking through all others would hold up the start
                foreach (var method in type.GetMethods(BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic))
                    if (method.GetCustomAttribute<SampleAttribute>() is { } sample)
                        found.Add(sample.Name, new Sample(method.CreateDelegate<Func<Context, Task>>(), sample.OnlyInGame));
        return found;
    }

    private readonly record struct Sample(Func<Context, Task> Open, bool OnlyInGame);

    /// <summary>Shows the shop as soon as the scene is open, and then something over it.</summary>
    private sealed class Opening(Func<Context, Task> open) : Component, IBackButtonAction
    {
        private IDisposable? wayBack;

        [Inject]
        private readonly RootCanvasPresenterFactory factory = null!;

        [Inject]
        private readonly IBackButtonProcessor backButtonProcessor = null!;

        void IBackButtonAction.Action() => Stage.Scenes.LoadAsync("gallery").FireAndForget();

        protected override void OnStart()
        {
            wayBack = backButtonProcessor.Register(this);
            Open().FireAndForget();
        }

        protected override void OnDestroy() => wayBack?.Dispose();

        private async Task Open()
        {
            await factory.Open<SampleShopPresenter>(static shop => shop.Show());
            await open(Stage.Contexts.Get("outgame"));
        }
    }
}
