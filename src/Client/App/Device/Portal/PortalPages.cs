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
public sealed class PortalExternalPageModel(IPortalService portal) : IExternalPageModel
{
    public void ShowTerms() => portal.ShowPage(EPortalPage.Terms);

    public void ShowPrivacy() => portal.ShowPage(EPortalPage.Privacy);

    public void ShowCS() => portal.ShowPage(EPortalPage.Support);

    public void ShowRefund() => portal.ShowPage(EPortalPage.Refund);

    public void ShowUrl(string url, bool useWebView) => portal.ShowUrl(url, useWebView);
}

/// <summary>Shows what the makers of the game want everybody to know.</summary>
public interface INoticePopupProcessor
{
    void Show();
}

/// <inheritdoc cref="INoticePopupProcessor"/>
public sealed class PortalNoticePopupProcessor(IPortalService portal) : INoticePopupProcessor
{
    /// <summary>Once in a run, however often the player logs in.</summary>
    private static bool wasShown;

    public void Show()
    {
        if (wasShown)
            return;

        wasShown = true;
        portal.ShowNotice(true);
    }
}
