namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>
/// Windows and clips by their class: one of each below its root, made at the first request and kept. The application's own
/// factory passes requests on to that of the current scene, so that windows end with it.
/// </summary>
/// <param name="holder">Knows the scene's factory.</param>
public class RootCanvasPresenterFactory(
    PresenterTemplateContainer templateContainer,
    UIRoot uiRoot,
    RootCanvasPresenterFactoryContainerModel? holder = null
) : PresenterFactory(templateContainer)
{
    private readonly Dictionary<Type, Task> beingMade = [];

    /// <summary>The window of exactly this class, in front of the others, or none. The caller shows it.</summary>
    public Task<T?> Create<T>()
        where T : PresenterBase
    {
        if (!uiRoot.RootUITransform.IsAlive())
            return Task.FromResult<T?>(null); // what a scene has left to show when it ends would lie over the next one
        if (holder?.LocalRootCanvasPresenterFactory is { IsDisposed: false } local && local != this)
            return local.Create<T>();

        if (Find<T>(uiRoot.RootUITransform) is { } existing)
        {
            existing.Transform.SiblingIndex = int.MaxValue;
            existing.Object.SetActive(true);
            return Task.FromResult<T?>(existing);
        }

        if (beingMade.TryGetValue(typeof(T), out var running))
            return (Task<T?>)running;

        var making = Make<T>(uiRoot.RootUITransform);
        if (!making.IsCompleted)
            beingMade.Add(typeof(T), making);
        return making;
    }

    private static T? Find<T>(Transform root)
        where T : PresenterBase
    {
        for (var i = 0; i < root.ChildCount; i++)
            if (root.GetChild(i).Object.GetComponent<T>() is { } found && found.GetType() == typeof(T))
                return found;

        return null;
    }

    private async Task<T?> Make<T>(Transform root)
        where T : PresenterBase
    {
        try
        {
            return await CreateUnder<T>(root);
        }
        finally
        {
            beingMade.Remove(typeof(T));
        }
    }
}

/// <summary>The factory of the social page, which has windows of its own.</summary>
public sealed class SocialSubContentsPresenterFactory(PresenterTemplateContainer templateContainer, UIRoot uiRoot)
    : RootCanvasPresenterFactory(templateContainer, uiRoot);
