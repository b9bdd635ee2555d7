namespace Vorn.Tiel.CrashReports;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI;

/// <summary>Shows developers the last line of the log over everything else, until they have read it.</summary>
public sealed class LastErrorView : Component
{
    private const string CanvasName = "<last error>";

    [Part]
    private readonly Label text = null!;

    [Part]
    private readonly Button clearButton = null!;

    public static void Show(Stage stage, string error)
    {
        if (stage.Scenes.Kept.GetComponent<LastErrorView>() is not { } view)
        {
            var canvas = SceneObject.OnCanvas(CanvasName);
            canvas.AddComponent(new Canvas { Order = CanvasOrder.SystemMessage + 1 });
            view = stage
                .Assets.LoadAsync<Template>("Test_LastError")
                .GetAwaiter()
                .GetResult()!
                .Instantiate<LastErrorView>(canvas.Transform);
            stage.Scenes.Kept.Add(canvas);
        }

        view.text.Text = error;
    }

    protected override void OnWake() =>
        clearButton.OnClick.Subscribe(this, static (_, view) => view.Object.GetComponentInParent<Canvas>()!.Object.Destroy());
}
