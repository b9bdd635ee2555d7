namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>A hit as the attacker prepared it, before the mob's state changes it.</summary>
public readonly record struct DamageInput
{
    public required ConstProjectile ConstProj { get; init; }
    public required int Damage { get; init; }

    /// <summary>Comes on top after everything that depends on the mob, but before its weakness and strength.</summary>
    public int AddDamage { get; init; }
    public int CriticalRate { get; init; }

    /// <summary>What a critical hit starts from in place of <see cref="Damage"/>.</summary>
    public int CriticalDmg { get; init; }
    public int InstanceDeathRate { get; init; }

    /// <summary>The attacking player's masteries; none for an attack without player.</summary>
    public Dictionary<MasteryBuffKey, int>? Mastery { get; init; }

    /// <summary>Runes: against mobs above half their hit points, and against bosses.</summary>
    public int DamageUpOver50 { get; init; }
    public int BossDmgUp { get; init; }
}
