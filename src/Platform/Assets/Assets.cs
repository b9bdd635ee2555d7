namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;

/// <summary>Loads an asset, or answers none when the key isn't for this source.</summary>
public delegate Task<object?>? AssetSource(string key);

/// <summary>Templates, texts, sounds and pictures by key, wherever they come from.</summary>
public sealed class Assets
{
    private readonly List<AssetSource> sources = [];
    private readonly Dictionary<string, List<string>> labels = [];

    /// <summary>Adds a source; the ones added first are asked first.</summary>
    public void Add(AssetSource source) => sources.Add(source);

    /// <summary>Adds a source that makes every asset whose key begins so. It gets the rest of the key.</summary>
    public void Add(string prefix, Func<string, object?> make) =>
        Add(key => key.StartsWith(prefix, StringComparison.Ordinal) ? Task.FromResult(make(key[prefix.Length..])) : null);

    /// <summary>Puts keys under a label, to be loaded together.</summary>
    public void AddLabel(string label, params IEnumerable<string> keys)
    {
        if (!labels.TryGetValue(label, out var list))
            labels.Add(label, list = []);
        list.AddRange(keys);
    }

    /// <summary>Begins to load all assets of a label.</summary>
    public AssetLoad<T> LoadAll<T>(string label)
        where T : class => new((labels.GetValueOrDefault(label) ?? []).Select(LoadAsync<T>));

    /// <summary>The asset of a key; none when no source knows the key or the asset is of another kind.</summary>
    public async Task<T?> LoadAsync<T>(string key)
        where T : class
    {
        foreach (var source in sources)
            if (source(key) is { } loading)
                return await loading as T;

        return null;
    }

    /// <summary>Makes an object from the template of a key, where its parent puts it.</summary>
    public async Task<SceneObject?> InstantiateAsync(string key, Transform? parent) =>
        (await LoadAsync<Template>(key))?.Instantiate(parent);

    /// <summary>Makes an object from the template of a key, at a place in the world. It is there before it wakes.</summary>
    public async Task<SceneObject?> InstantiateAsync(string key, Transform? parent, Vector3 position, Quaternion rotation)
    {
        if ((await LoadAsync<Template>(key))?.Instantiate() is not { } made)
            return null;

        (made.Transform.Position, made.Transform.Rotation) = (position, rotation);
        made.Transform.SetParent(parent);
        return made;
    }
}
