namespace Vorn.Tiel.Platform;

using SkiaSharp;

/// <summary>A component that takes what the player types while it has the focus.</summary>
public interface ITextTarget
{
    /// <summary>Where the text stands on the canvas, so that suggestions of an input method appear beside it.</summary>
    SKRect TextArea { get; }

    void OnText(string text);

    /// <summary>Characters that are still being composed; they replace the ones composed before.</summary>
    void OnComposition(string text, int caret);

    /// <summary>Answers whether the key meant something here.</summary>
    bool OnKey(Key key, KeyModifiers modifiers);

    void OnFocusLost();
}

/// <summary>The one component that the player types into.</summary>
public sealed class TextFocus
{
    private readonly Stage stage;

    internal TextFocus(Stage stage) => this.stage = stage;

    public ITextTarget? Target { get; private set; }

    public void Give(ITextTarget target)
    {
        if (Target == target)
            return;

        Drop();
        Target = target;
        Start(target);
    }

    /// <summary>Lets the input method forget what it composes, for its place is another one now.</summary>
    public void ComposeAnew()
    {
        if (Target is not { } target)
            return;

        stage.Display.StopText();
        Start(target);
    }

    public void Drop()
    {
        if (Target is not { } before)
            return;

        Target = null;
        stage.Display.StopText();
        before.OnFocusLost();
    }

    private void Start(ITextTarget target) => stage.Display.StartText(stage.Canvases.View.Matrix.MapRect(target.TextArea));
}
