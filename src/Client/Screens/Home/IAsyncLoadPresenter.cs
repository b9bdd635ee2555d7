namespace Vorn.Tiel.UI;

/// <summary>A page that fetches something before it can be seen. The main screen stays covered until then.</summary>
public interface IAsyncLoadPresenter
{
    /// <summary>Also true when it has failed.</summary>
    bool Loaded { get; }
}
