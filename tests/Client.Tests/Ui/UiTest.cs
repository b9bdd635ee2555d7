namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A test with a canvas and the game's layouts, to which it may add its own.</summary>
public abstract class UiTest : StageTest
{
    protected UiTest()
    {
        LanguageConfig.InstanceAccess = new LanguageConfig();
        LanguageConfig.InstanceAccess.SetLanguage(ELanguageCode.en);
        Layouts = InterfaceAssets.AddTo(Stage);
        Layouts.DefineComponents(typeof(UiTest).Assembly);
        Canvas = Stage.Scenes.Kept.Add(SceneObject.OnCanvas("canvas"));
        Canvas.AddComponent<Canvas>();
    }

    protected Layouts Layouts { get; }

    protected SceneObject Canvas { get; }

    protected PresenterTemplateContainer Templates { get; } = new();

    public override void Dispose()
    {
        base.Dispose();
        LanguageConfig.InstanceAccess = null;
    }

    protected SceneObject AddArea(string name) => SceneObject.OnCanvas(name, Canvas.Transform);

    /// <summary>What a task that needs no waiting gives.</summary>
    protected static T Now<T>(Task<T> task)
    {
        Assert.True(task.IsCompleted, "It should have been there at once.");
        return task.GetAwaiter().GetResult();
    }
}
