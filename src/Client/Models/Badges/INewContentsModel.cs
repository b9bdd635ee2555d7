namespace Vorn.Tiel.Model;

using R3;

/// <summary>
/// Remembers what the player has got, or an update has brought, and nobody has looked at yet; and up to where the clan's messages were
/// read. It follows the player to other devices.
/// </summary>
public interface INewContentsModel
{
    IReadOnlyReactiveList<int> NewlyUpdatedCardIds { get; }

    IReadOnlyReactiveList<int> NewlyAcquiredCardIds { get; }

    void ReadCard(int cardId);

    /// <summary>The clan whose messages were read; 0 for none.</summary>
    ReadOnlyReactiveProperty<int> LastClanId { get; }

    ReadOnlyReactiveProperty<int> LastReadMessageId { get; }

    void ReadClanMessage(int clanId, int messageId);

    IReadOnlyReactiveList<int> NewlyUpdatedBattleSkinIds { get; }

    IReadOnlyReactiveList<int> NewlyAcquiredBattleSkinIds { get; }

    /// <summary>All of them, in whatever way they are new.</summary>
    void ReadBattleSkins();

    void ReadAcquiredBattleSkin(int battleSkinId);

    void ReadUpdatedBattleSkin(int battleSkinId);

    IReadOnlyReactiveList<int> NewlyUpdatedEmoticonIds { get; }

    IReadOnlyReactiveList<int> NewlyAcquiredEmoticonIds { get; }

    /// <inheritdoc cref="ReadBattleSkins"/>
    void ReadEmoticons();

    void ReadAcquiredEmoticon(int emoticonId);

    void ReadUpdatedEmoticon(int emoticonId);
}
