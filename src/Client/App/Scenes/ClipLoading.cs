namespace Vorn.Tiel;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI;

/// <summary>What covers the screen while scenes change. No context serves it, for it outlives all of them when the game begins anew.</summary>
[JoinsParts]
public sealed class ClipLoading : Component
{
    [Part]
    private readonly FigureView? figure;

    [Part]
    private readonly SceneObject? waitText;

    private IDisposable? quiet;

    /// <summary>What lies on the cover says better what the player waits for.</summary>
    public void HideWaitText() => waitText?.SetActive(false);

    public void PlayHideAnimation() => Object.GetComponent<Animator>()?.SetTrigger("Out");

    /// <summary>The player's favourite goes along from one scene to the next.</summary>
    protected override void OnEnable()
    {
        var services = Stage.Contexts.Find(BootStrap.DefaultContext);
        quiet = services?.TryResolve<INotiMessage>()?.Hold();
        if (services?.TryResolve<IUserInfo>()?.FavoriteCardId.CurrentValue is > 0 and var id)
            figure?.Id = id;
    }

    protected override void OnDisable() => quiet?.Dispose();
}
