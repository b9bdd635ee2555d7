namespace Vorn.Tiel;

using System.Reflection;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI;

/// <summary>The scenes between battles: login, main screen, and what covers the way from one to the next.</summary>
public static class GameScenes
{
    public static void Define(Stage stage, Surroundings surroundings)
    {
        stage.Scenes.Define(SceneProcessor.LoginScene, scene => BuildLogin(scene, surroundings));
        stage.Scenes.Define(SceneProcessor.OutGameScene, scene => BuildOutGame(scene, surroundings));
        stage.Scenes.Define(SceneProcessor.LoadingScene, BuildLoading);
    }

    private static void BuildLogin(Scene scene, Surroundings surroundings)
    {
        var page = AddCanvas(scene, "page", CanvasOrder.Scene);
        var windows = AddCanvas(scene, "windows", CanvasOrder.Windows);
        page.AddComponent(
            new BootStrap(
                page.AddComponent(new DefaultContextInitiator(surroundings)),
                page.AddComponent(new LoginContextInitiator { UIRoot = windows.Transform })
            )
        );
        page.AddComponent(new LoginSceneMain());
    }

    private static void BuildOutGame(Scene scene, Surroundings surroundings)
    {
        var page = AddCanvas(scene, "page", CanvasOrder.Scene);
        var windows = AddCanvas(scene, "windows", CanvasOrder.Windows);
        var tooltips = InterfaceServices.Make("Tooltip_Root");
        scene.Add(tooltips);
        page.AddComponent(
            new BootStrap(
                page.AddComponent(new DefaultContextInitiator(surroundings)),
                page.AddComponent(
                    new OutGameContextInitiator
                    {
                        UIRoot = windows.Transform,
                        PoolingUIRoot = SceneObject.OnCanvas("pool", windows.Transform).Transform,
                        TooltipCanvasRoot = tooltips.Transform,
                    }
                )
            )
        );
        page.AddComponent(
            new OutGameSceneMain
            {
                ContentsOutGameGroupPresenter = Make<ContentsOutGameGroupPresenter>(page),
                NavigationOutGamePresenter = Make<NavigationOutGamePresenter>(page),
                HudBarPresenter = Make<HUDBarPresenter>(page),
            }
        );
        page.AddComponent(new UnwatchedPace());
    }

    /// <summary>Whoever shows the scene chooses what of it.</summary>
    private static void BuildLoading(Scene scene)
    {
        var canvas = AddCanvas(scene, "loading", CanvasOrder.ScreenLock - 1);
        canvas.AddComponent(new InputBlocker()); // the page that is left is still in sight while the cover comes
        if (Stage.Current.Contexts.Find(BootStrap.DefaultContext) is { } context)
            canvas.AddComponent(new LastingContext(context));
        foreach (var key in new[] { "Clip_Loading", "Clip_Raid_Loading", "Clip_Loading_Tip", "Clip_Matching" })
        {
            var part = InterfaceServices.Make(key);
            part.Transform.SetParent(canvas.Transform, false);
            part.SetActive(false);
        }
    }

    /// <summary>Has the pictures of the loading screen made while something else is to be seen, or it would come with a jerk.</summary>
    public static async Task PrepareLoading()
    {
        if (!Figures.InBackground)
            return;

        await Stage.Current.NextFrame();
        var canvas = AddCanvas(Stage.Current.Scenes.Active, "next loading", CanvasOrder.Scene);
        var cover = InterfaceServices.Make("Clip_Loading");
        cover.SetActive(false);
        cover.Transform.SetParent(canvas.Transform, false);
        var made = Canvas.Prepare((Area)cover.Transform);
        canvas.Destroy();
        await made;
    }

    private static SceneObject AddCanvas(Scene scene, string name, int order)
    {
        var canvas = SceneObject.OnCanvas(name);
        canvas.AddComponent(new Canvas { Order = order });
        return scene.Add(canvas);
    }

    /// <summary>Out of sight until it is shown.</summary>
    internal static T Make<T>(SceneObject parent)
        where T : PresenterBase
    {
        var key = typeof(T).GetCustomAttribute<ResourceKeyAttribute>()!.ResourceKey;
        var made = Stage.Current.Assets.LoadAsync<Template>(key).GetAwaiter().GetResult()!.Instantiate<T>(parent.Transform);
        made.Hide();
        return made;
    }
}
