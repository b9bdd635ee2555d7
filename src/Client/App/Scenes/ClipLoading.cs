namespace Vorn.Tiel;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>What covers the screen while scenes change.</summary>
[JoinsParts]
public sealed class ClipLoading : Component
{
    [Part]
    private readonly Animator? animator;

    public void PlayHideAnimation() => animator?.SetTrigger("Out");
}
