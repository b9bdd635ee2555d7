namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>Which emoticons the player has, and which of them are at hand in battles and chats: eight at most.</summary>
public interface IEmoticonManager
{
    bool IsOwned(int id);

    /// <summary>Whether the player has all that there are.</summary>
    bool IsAllOwned();

    bool ExistEmptySlot();

    Observable<Unit> ObserveResetEquipEmoticon();

    Observable<ListAdd<int>> ObserveAddEquipEmoticon();

    Observable<ListReplace<int>> ObserveUpdateEquipEmoticon();

    Observable<ListRemove<int>> ObserveRemoveEquipEmoticon();

    /// <summary>The player has got one more.</summary>
    Observable<DictionaryAdd<int, EmoticonInfo>> ObserveAdd();

    /// <summary>Those at hand, in their order.</summary>
    IReadOnlyReactiveList<int> GetEquipEmoticonIds();

    IEnumerable<int> GetOwnedEmoticonIds();

    IEnumerable<int> GetOwnedEmoticonIdsWithoutEquip();

    /// <summary>Those that can still be got.</summary>
    IEnumerable<int> GetNotOwnedEmoticonIds();

    int GetOwnedEmoticonCount();

    int GetEquipEmoticonCount();

    int GetAllEmoticonCount();
}
