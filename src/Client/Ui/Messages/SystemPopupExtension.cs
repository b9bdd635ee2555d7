namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;

public static class SystemPopupExtension
{
    /// <summary>Where the back key leads no further back, it leads out of the game.</summary>
    public static async Task AskToQuit(this ISystemPopup? systemPopup)
    {
        if (systemPopup is null)
            return;

        if (await systemPopup.ShowAsSid("app_termination_confirm", ESystemPopupType.YesNo) == ESystemPopupResult.Yes)
            Stage.Current.Quit();
    }
}
