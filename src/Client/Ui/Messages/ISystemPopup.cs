namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Texts;

public enum ESystemPopupType
{
    YesNo = 0,

    /// <summary>One button: there is nothing to choose.</summary>
    Yes = 1,
}

public enum ESystemPopupResult
{
    /// <summary>Closed without an answer.</summary>
    Cancel = -1,
    No = 0,
    Yes = 1,
}

/// <summary>Asks the player something before all else. Questions come one after the other; each task ends with its own answer.</summary>
public interface ISystemPopup
{
    Task<ESystemPopupResult> Show(TextSetter.Setter setter, ESystemPopupType type);

    /// <param name="cancellationToken">Takes the question back; the task then ends cancelled.</param>
    Task<ESystemPopupResult> Show(TextSetter.Setter setter, CancellationToken cancellationToken, ESystemPopupType type);

    Task<ESystemPopupResult> ShowAsSid(string sid, ESystemPopupType type);

    /// <summary>Says why the game ends. Only its button closes it.</summary>
    Task ShowShutDownPopup(TextSetter.Setter setter);
}
