namespace Vorn.Tiel;

using Vorn.Tiel.Model;

/// <summary>Opens no browser, whatever a trial taps on.</summary>
internal sealed class OfflinePortal : LocalPortalService, IPortalService
{
    void IPortalService.ShowUrl(string url, bool useWebView) { }
}
