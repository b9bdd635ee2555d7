namespace Vorn.Tiel.Model;

/// <summary>The loading of what many windows and battles need. Battles don't begin while it runs.</summary>
public interface IAssetPreload
{
    bool IsLoading { get; }
    bool IsLoaded { get; }
}
