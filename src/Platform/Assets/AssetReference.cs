namespace Vorn.Tiel.Platform;

using System.Threading.Tasks;

/// <summary>Names one asset and remembers it once it was loaded, until it is released.</summary>
public sealed class AssetReference(string key = "")
{
    private Task<object?>? operation;

    public string Key { get; } = key;

    /// <summary>Whether it names anything.</summary>
    public bool IsValid => Key.Length > 0;

    /// <summary>The asset, or none when it doesn't exist or is of another kind. Callers share one load; one that failed is tried again.</summary>
    public async Task<T?> LoadAsync<T>()
        where T : class
    {
        if (operation is null or { IsFaulted: true })
            operation = Stage.Current.Assets.LoadAsync<object>(Key);
        return await operation as T;
    }

    public async Task<SceneObject?> InstantiateAsync(Transform? parent) => (await LoadAsync<Template>())?.Instantiate(parent);

    public void Release() => operation = null;

    public override string ToString() => Key;
}
