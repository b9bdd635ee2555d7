namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>What a projectile does to the unit that it hits.</summary>
public sealed partial class UnitData
{
    /// <param name="constProj">The projectile.</param>
    /// <param name="damage">Only passed on to the views.</param>
    /// <param name="fromOpponent">Whether the other player threw it.</param>
    /// <param name="param">The stars that it gives or takes.</param>
    public UnitAttackResult Attacked(ConstProjectile constProj, int damage, bool fromOpponent, int param) =>
        throw new NotImplementedException();
}
