namespace Vorn.Tiel.UI;

using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;

/// <summary>The scenes around battles on this device: the page where the game begins, and what covers the way from one to the other.</summary>
public static class HomeScene
{
    public static void Define(Stage stage)
    {
        stage.Scenes.Define(SceneProcessor.OutGameScene, Build);
        stage.Scenes.Define(SceneProcessor.LoginScene, Build);
        stage.Scenes.Define(SceneProcessor.LoadingScene, static scene => Add(scene, "Clip_Loading", CanvasOrder.ScreenLock - 1));
    }

    private static void Build(Scene scene)
    {
        var root = new SceneObject("boot");
        root.AddComponent(new BootStrap(root.AddComponent<LocalContextInitiator>()));
        scene.Add(root);
        Add(scene, "Page_Home", CanvasOrder.Scene).AddComponent<ShowsItself>();
    }

    private static SceneObject Add(Scene scene, string layout, int order)
    {
        var canvas = SceneObject.OnCanvas(layout);
        canvas.AddComponent(new Canvas { Order = order });
        var made = Stage.Current.Assets.LoadAsync<Template>(layout).GetAwaiter().GetResult()!.Instantiate(canvas.Transform);
        scene.Add(canvas);
        return made;
    }

    /// <summary>Shows the page on its object as soon as the scene is open.</summary>
    private sealed class ShowsItself : Component
    {
        protected override void OnStart() => Object.GetComponent<Presenter>()!.Show();
    }
}
