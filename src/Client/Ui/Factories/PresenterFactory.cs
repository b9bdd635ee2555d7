namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Makes presenters from the layouts that their classes name. What can't be made is none, and named in the log once.</summary>
public abstract class PresenterFactory(PresenterTemplateContainer assetContainer) : AssetFactoryBase
{
    protected override void OnDisposed() => Log.Info("PresenterFactory disposed..");

    /// <summary>Puts a presenter last under a parent and switches it on. Whoever asked shows it.</summary>
    protected async Task<T?> CreateUnder<T>(Transform parent)
        where T : PresenterBase
    {
        if (await assetContainer.GetTemplate<T>() is not { } template || IsDisposed || !parent.IsAlive())
            return null;

        try
        {
            return CreateInternal<T>(template, parent);
        }
        catch (Exception e)
        {
            assetContainer.Report(typeof(T), e.Message);
            return null;
        }
    }
}
