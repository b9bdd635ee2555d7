namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The cross in the corner of a window. It hides every presenter that doesn't bind it to something else.</summary>
internal sealed class CornerButton : Component
{
    /// <summary>The field of presenters that want the cross for themselves.</summary>
    private const string Field = "closeButton";

    protected override void OnWake()
    {
        if (Object.GetComponentInParent<PresenterBase>() is { } presenter && !PartFields.Of(presenter.GetType()).Parts.ContainsKey(Field))
            Object.GetComponent<Button>()?.OnClick.Subscribe(presenter, static (_, p) => p.Hide());
    }
}
