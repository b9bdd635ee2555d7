namespace Vorn.Tiel.UI;

using System.Collections.Generic;

/// <summary>What a player picks emoticons from.</summary>
public interface IEmoticonModel
{
    bool Mute { get; }

    /// <summary>Those equipped, in their order.</summary>
    IReadOnlyList<int> EmoticonIdList { get; }

    /// <summary>The others that the player owns.</summary>
    IReadOnlyList<int> EmoticonIdListWithoutEquip { get; }
}
