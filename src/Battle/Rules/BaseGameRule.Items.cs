namespace Vorn.Tiel.Host.GameRule;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>Items that players use.</summary>
public abstract partial class BaseGameRule
{
    /// <summary>Uses an item if it may be used now.</summary>
    public UsableResult TryUseUsable(int currentTick, PlayerData player, UsableData usable, int arg1, int arg2) =>
        throw new NotImplementedException();

    protected virtual UsableResult UseItem(PlayerData player, UsableData usable, int arg1, int arg2) => throw new NotImplementedException();
}
