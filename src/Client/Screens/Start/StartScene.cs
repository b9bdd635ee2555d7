namespace Vorn.Tiel.UI;

using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;

/// <summary>The scene in which the game begins for those who play without an account.</summary>
public static class StartScene
{
    public static void Define(Stage stage) => stage.Scenes.Define(SceneProcessor.StartScene, Build);

    private static void Build(Scene scene)
    {
        var canvas = SceneObject.OnCanvas("page");
        canvas.AddComponent(new Canvas { Order = CanvasOrder.Scene });
        canvas.AddComponent(new BootStrap(canvas.AddComponent<LocalContextInitiator>()));
        var page = InterfaceServices.Make("Page_Start");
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
