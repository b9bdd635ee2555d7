namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Samples;

/// <summary>A test with a canvas and the game's layouts, to which it may add its own.</summary>
public abstract class UiTest : StageTest
{
    protected UiTest()
    {
        Layouts = InterfaceAssets.AddTo(Stage);
        Layouts.DefineComponents(typeof(UiTest).Assembly);
        Canvas = Stage.Scenes.Kept.Add(SceneObject.OnCanvas("canvas"));
        Canvas.AddComponent<Canvas>();
    }

    protected Layouts Layouts { get; }

    protected SceneObject Canvas { get; }

    protected PresenterTemplateContainer Templates { get; } = new();

    protected SceneObject AddArea(string name) => SceneObject.OnCanvas(name, Canvas.Transform);

    /// <summary>The application's services. Stand-ins take the place of those that the test doesn't bring.</summary>
    protected Context CreateServices()
    {
        var services = Stage.Contexts.Create("default");
        GameStandIns.PutAbove(services);
        return services;
    }

    /// <summary>What a task that needs no waiting gives.</summary>
    protected static T Now<T>(Task<T> task)
    {
        Assert.True(task.IsCompleted, "It should have been there at once.");
        return task.GetAwaiter().GetResult();
    }
}
