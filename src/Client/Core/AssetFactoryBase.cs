namespace Vorn.Tiel;

using System;
using System.Numerics;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>
/// Makes objects from templates and hands back one of their components. A factory that keeps idle objects says so in
/// <see cref="GetCached"/>: they are used again before anything is loaded.
/// </summary>
public abstract class AssetFactoryBase : IDisposable
{
    /// <summary>Set for good by <see cref="Dispose"/>. Derived factories then take nothing back.</summary>
    public bool IsDisposed { get; private set; }

    public void Dispose()
    {
        IsDisposed = true;
        OnDisposed();
    }

    /// <summary>An idle object of this kind, or none.</summary>
    protected virtual T? GetCached<T>()
        where T : Component => null;

    /// <summary>Once for every object that was made anew.</summary>
    protected virtual void OnInstantiate(SceneObject made) { }

    protected virtual void OnDisposed() { }

    /// <summary>Makes an object from a template that is there already. It is switched on whatever the template says.</summary>
    protected T? CreateInternal<T>(Template template, Transform root)
        where T : Component
    {
        if (GetCached<T>() is { IsDestroyed: false } cached)
        {
            cached.Transform.SetParent(root, false);
            cached.Object.SetActive(true);
            return cached;
        }

        var made = template.Instantiate(root);
        made.SetActive(true);
        return Finish<T>(made);
    }

    protected Task<T?> CreateInternal<T>(AssetReference _reference, Transform _root)
        where T : Component => Create<T>(_root, () => _reference.InstantiateAsync(_root));

    protected Task<T?> CreateInternal<T>(string _assetName, Transform _root)
        where T : Component => Create<T>(_root, () => Stage.Current.Assets.InstantiateAsync(_assetName, _root));

    /// <summary>Makes an object at a place in the world. One that is used again stays at its place below the root.</summary>
    protected Task<T?> CreateInternal<T>(string _assetName, Transform _root, Vector3 _position, Quaternion _rotation)
        where T : Component => Create<T>(_root, () => Stage.Current.Assets.InstantiateAsync(_assetName, _root, _position, _rotation));

    private async Task<T?> Create<T>(Transform root, Func<Task<SceneObject?>> instantiate)
        where T : Component
    {
        if (GetCached<T>() is { IsDestroyed: false } cached)
        {
            cached.Object.SetActive(true);
            cached.Transform.SetParent(root, false);
            return cached;
        }

        return await instantiate() is { IsDestroyed: false } made ? Finish<T>(made) : null;
    }

    private T? Finish<T>(SceneObject made)
        where T : Component
    {
        OnInstantiate(made);
        return made.GetComponent<T>();
    }
}
