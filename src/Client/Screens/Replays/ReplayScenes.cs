namespace Vorn.Tiel.Replay;

using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Recorded battles: "replay", and where their player comes back to from one.</summary>
public static class ReplayScenes
{
    public static void Define(Stage stage)
    {
        stage.Scenes.Define(SceneProcessor.ReplayScene, Build);
        stage.Scenes.Define("replay", Build);
    }

    private static void Build(Scene scene)
    {
        var canvas = SceneObject.OnCanvas("page");
        canvas.AddComponent(new Canvas { Order = CanvasOrder.Scene });
        canvas.AddComponent(new BootStrap(canvas.AddComponent<LocalContextInitiator>()));
        var page = InterfaceServices.Make("Page_Replays");
        page.Transform.SetParent(canvas.Transform, false);
        page.SetActive(false);
        canvas.AddComponent(new Opening(page.GetComponent<PageReplaysPresenter>()!));
        scene.Add(canvas);
    }

    /// <summary>Shows the page as soon as the scene is open.</summary>
    private sealed class Opening(PageReplaysPresenter page) : Component
    {
        protected override void OnStart() => page.Show();
    }
}
