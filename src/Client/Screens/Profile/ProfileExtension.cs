namespace Vorn.Tiel.UI;

public static class ProfileExtension
{
    /// <summary>Lets a tap on a player's slot open their profile, as long as the slot shows.</summary>
    public static void OpenProfileOnClick(this PresenterBase slot, RootCanvasPresenterFactory windows, int userId) =>
        slot.BindToOnClick(() => windows.Open<WindowProfilePresenter>(window => window.Show(userId))).DisposeOnHide(slot);
}
