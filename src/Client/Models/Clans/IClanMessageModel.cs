namespace Vorn.Tiel.Model;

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
    void RequestWriteMessage(string message);

    /// <inheritdoc cref="RequestWriteMessage"/>
    void RequestWriteMessageEmote(int emoteId);
}
