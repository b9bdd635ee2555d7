namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Reflection;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>The templates of presenter classes, by the key on the class. Each is loaded once.</summary>
/// <param name="preloadAssetContainer">While it loads, templates wait.</param>
public sealed class PresenterTemplateContainer(IAssetPreload? preloadAssetContainer = null) : IDisposable
{
    private readonly Dictionary<Type, Task<Template?>> templates = [];
    private readonly HashSet<Type> reported = [];

    /// <summary>The template of exactly this class, or none. What is missing is looked for again at the next request.</summary>
    public Task<Template?> GetTemplate<T>()
        where T : PresenterBase
    {
        if (templates.TryGetValue(typeof(T), out var known))
            return known;

        var loading = Load(typeof(T));
        if (!loading.IsCompleted || loading.Result != null)
            templates[typeof(T)] = loading;
        return loading;
    }

    public void Dispose() => templates.Clear();

    /// <summary>Says once why a class can't be shown.</summary>
    internal void Report(Type type, string reason)
    {
        if (reported.Add(type))
            Log.Error($"{type.Name} can't be shown: {reason}");
    }

    private async Task<Template?> Load(Type type)
    {
        while (preloadAssetContainer is { IsLoading: true })
            await Stage.Current.NextFrame();

        try
        {
            if (type.GetCustomAttribute<ResourceKeyAttribute>(false) is not { ResourceKey: var key })
                Report(type, "its class has no ResourceKey");
            else if (await Stage.Current.Assets.LoadAsync<Template>(key) is not { } template)
                Report(type, $"there is no template \"{key}\"");
            else if (!template.MayCarry(type))
                Report(type, $"template \"{key}\" names another class on its first line");
            else
                return template;
        }
        catch (Exception e)
        {
            Report(type, e.Message);
        }

        templates.Remove(type);
        return null;
    }
}
