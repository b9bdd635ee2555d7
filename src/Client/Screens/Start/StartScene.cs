namespace Vorn.Tiel.UI;

using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;

/// <summary>The scenes of a single page for those who play without an account: where the game begins, and recorded battles.</summary>
public static class StartScene
{
    public static void Define(Stage stage)
    {
        stage.Scenes.Define(SceneProcessor.StartScene, static scene => Build(scene, "Page_Start"));
        stage.Scenes.Define(SceneProcessor.ReplayScene, static scene => Build(scene, "Page_Replays"));
        stage.Scenes.Define("replay", static scene => Build(scene, "Page_Replays"));
    }

    private static void Build(Scene scene, string layout)
    {
        var canvas = SceneObject.OnCanvas("page");
        canvas.AddComponent(new Canvas { Order = CanvasOrder.Scene });
        canvas.AddComponent(new BootStrap(canvas.AddComponent<LocalContextInitiator>()));
        var page = InterfaceServices.Make(layout);
        page.Transform.SetParent(canvas.Transform, false);
        page.AddComponent<ShowsItself>();
        scene.Add(canvas);
    }

    /// <summary>Shows the page on its object as soon as the scene is open.</summary>
    private sealed class ShowsItself : Component
    {
        protected override void OnStart() => Object.GetComponent<Presenter>()!.Show();
    }
}
