namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

public static class ConstMailBox
{
    /// <summary>The mail box shows no more than these.</summary>
    public const int MaxVisibleCount = 100;
}

/// <summary>What the game writes to its player, with things attached.</summary>
public interface IMailBoxModel
{
    ReadOnlyReactiveProperty<int> MailCount { get; }

    /// <summary>Fetches what is new.</summary>
    /// <returns>False when the server refused.</returns>
    Task<bool> RequestMailBox();

    /// <summary>The newest first; none when there are none. The newest counts as read from now on.</summary>
    List<MailInfo>? GetMailInfos();

    /// <summary>The newest mail whenever the player has looked.</summary>
    Observable<int> OnReadAsObservable();

    int GetReadLastMailId(int userId);

    /// <summary>Whether something waits to be taken.</summary>
    bool ExistNotReceiveItemMail();

    /// <returns>What was attached; none when the server refused.</returns>
    Task<List<ItemInfo>?> RequestMailBoxReceive(int mailId);

    /// <summary>Throws away what is read and empty.</summary>
    /// <returns>Which ones; none when nothing went.</returns>
    Task<List<int>?> DeleteMails();
}
