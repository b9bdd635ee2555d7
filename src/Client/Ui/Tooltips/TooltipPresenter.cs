namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Explains something beside it. A tap on it hides it. The other forms take one to three arguments.</summary>
public abstract class TooltipPresenter : Presenter
{
    protected override void OnWake() => Object.GetOrAddComponent<HideOnClick>();
}

/// <inheritdoc cref="TooltipPresenter"/>
public abstract class TooltipPresenter<T> : Presenter<T>
{
    protected override void OnWake() => Object.GetOrAddComponent<HideOnClick>();
}

/// <inheritdoc cref="TooltipPresenter"/>
public abstract class TooltipPresenter<T1, T2> : Presenter<T1, T2>
{
    protected override void OnWake() => Object.GetOrAddComponent<HideOnClick>();
}

/// <inheritdoc cref="TooltipPresenter"/>
public abstract class TooltipPresenter<T1, T2, T3> : Presenter<T1, T2, T3>
{
    protected override void OnWake() => Object.GetOrAddComponent<HideOnClick>();
}

/// <summary>One text.</summary>
[ResourceKey("Tooltip_Text")]
public sealed class TooltipTextPresenter : TooltipPresenter<TextSetter.Setter>
{
    [Part]
    private readonly TextSetter text = null!;

    protected override void OnSetup(TextSetter.Setter argument) => text.Set(argument);
}
