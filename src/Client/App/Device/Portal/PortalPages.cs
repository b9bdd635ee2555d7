namespace Vorn.Tiel.Model;

/// <summary>Pages about the game that lie outside it.</summary>
public interface IExternalPageModel
{
    void ShowTerms();
    void ShowPrivacy();
    void ShowCS();
    void ShowRefund();
    void ShowUrl(string url, bool useWebView);
}

/// <inheritdoc cref="IExternalPageModel"/>
public sealed class PortalExternalPageModel : IExternalPageModel
{
    public void ShowTerms() => Portal.Service.ShowPage(EPortalPage.Terms);

    public void ShowPrivacy() => Portal.Service.ShowPage(EPortalPage.Privacy);

    public void ShowCS() => Portal.Service.ShowPage(EPortalPage.Support);

    public void ShowRefund() => Portal.Service.ShowPage(EPortalPage.Refund);

    public void ShowUrl(string url, bool useWebView) => Portal.Service.ShowUrl(url, useWebView);
}

/// <summary>Shows what the makers of the game want everybody to know.</summary>
public interface INoticePopupProcessor
{
    void Show();
}

/// <inheritdoc cref="INoticePopupProcessor"/>
public sealed class PortalNoticePopupProcessor : INoticePopupProcessor
{
    /// <summary>Once in a run, however often the player logs in.</summary>
    private static bool wasShown;

    public void Show()
    {
        if (wasShown)
            return;

        wasShown = true;
        Portal.Service.ShowNotice(true);
    }
}
