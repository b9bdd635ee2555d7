namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Gives drags across the direction of a scroll view to the view around it. Switched off, they end here.</summary>
[JoinsParts("scroll")]
public sealed class ScrollConflictHandler : Component
{
    protected override void OnEnable() => Keep(false);

    protected override void OnDisable() => Keep(true);

    private void Keep(bool keeps)
    {
        if (Object.GetComponent<ScrollView>() is { } view)
            view.KeepsDragsAcross = keeps;
    }
}
