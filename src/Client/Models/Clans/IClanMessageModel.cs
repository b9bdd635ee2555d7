namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>The board of the player's clan: what members write, ask for and play.</summary>
public interface IClanMessageModel
{
    /// <summary>By their ids; later ones are higher.</summary>
    IReadOnlyReactiveDictionary<int, ClanMessage> ClanMessages { get; }

    /// <summary>0 without messages.</summary>
    ReadOnlyReactiveProperty<int> MaxMessageId { get; }

    Observable<Unit> OnClanMessageChanged { get; }

    /// <summary>All that the player had missed is there.</summary>
    Observable<Unit> OnClanMessageLoaded { get; }

    /// <summary>The line comes back as a message.</summary>
    /// <returns>False when the server refused.</returns>
    Task<bool> RequestWriteMessage(string message);

    /// <summary>The emoticon comes back as a message.</summary>
    void RequestWriteMessageEmote(int emoteId);
}
