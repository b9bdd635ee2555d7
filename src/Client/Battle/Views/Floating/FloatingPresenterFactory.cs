namespace Vorn.Tiel.UI;

using System.Numerics;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI.Control;

/// <summary>Makes widgets that stay over a thing or a place of the battle, and keeps those that are given back. The caller shows them.</summary>
public sealed class FloatingPresenterFactory(
    PresenterTemplateContainer templateContainer,
    IFloatingUIRoot floatingUIRoot,
    BattleCamera mainCamera,
    ComponentPool poolRoot,
    IFloatingUIVariant? variant = null
) : PresenterFactory(templateContainer)
{
    /// <summary>A widget that follows something, or none.</summary>
    /// <param name="offset">In metres.</param>
    public async Task<T?> Create<T>(Transform referenceTransform, Vector3 offset)
        where T : PresenterBase
    {
        var made = await Create<T>();
        if (made != null)
            SetupFloatingBehaviour(made, referenceTransform, offset);
        return made;
    }

    /// <summary>A widget that stays over a place, or none.</summary>
    /// <inheritdoc cref="Create{T}(Transform, Vector3)"/>
    public async Task<T?> Create<T>(Vector3 position, Vector3 offset)
        where T : PresenterBase
    {
        var made = await Create<T>();
        if (made != null)
            SetupFloatingBehaviour(made, position, offset);
        return made;
    }

    public void SetupFloatingBehaviour<T>(T component, Transform referenceTransform, Vector3 offset)
        where T : PresenterBase
    {
        if (component.Object.GetComponent<FloatingUI>() is { } floating)
            floating.Setup(mainCamera, referenceTransform, offset, variant);
        else
            Log.Error($"-76361|{component.Object.Name} has not FloatingUI component.");
    }

    public void SetupFloatingBehaviour<T>(T component, Vector3 position, Vector3 offset)
        where T : PresenterBase
    {
        if (component.Object.GetComponent<FloatingUI>() is { } floating)
            floating.Setup(mainCamera, position, offset, variant);
        else
            Log.Error($"-76495|{component.Object.Name} has not FloatingUI component.");
    }

    /// <summary>Takes back a widget. Who showed it has no more to do with it.</summary>
    public void ReturnToPool<T>(T? component)
        where T : PresenterBase
    {
        if (IsDisposed || !component.IsAlive())
            return;

        component.Object.GetComponent<FloatingUI>()?.Clear();
        component.Owners++;
        poolRoot.Return(component);
    }

    protected override T? GetCached<T>()
        where T : class => poolRoot.Get<T>();

    /// <summary>It lies in the layer that its layout names.</summary>
    private async Task<T?> Create<T>()
        where T : PresenterBase
    {
        if (await CreateUnder<T>(floatingUIRoot.RootNode) is not { } made)
            return null;

        if (made.Object.GetComponent<FloatingUI>() is { FloatingRootSubNodeName: { Length: > 0 } layer })
            made.Transform.SetParent(floatingUIRoot.GetSubNode(layer), false);
        return made;
    }
}
