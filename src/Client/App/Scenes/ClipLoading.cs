namespace Vorn.Tiel;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>What covers the screen while scenes change.</summary>
[JoinsParts]
public sealed class ClipLoading : Component
{
    [Inject]
    private readonly IUserInfo? userInfo; // none before the login

    [Part]
    private readonly Animator? animator;

    [Part]
    private readonly FigureView? figure;

    public void PlayHideAnimation() => animator?.SetTrigger("Out");

    /// <summary>The player's favourite goes along from one scene to the next.</summary>
    protected override void OnEnable()
    {
        if (userInfo?.FavoriteCardId.CurrentValue is > 0 and var id)
            figure?.Id = id;
    }
}
