namespace Vorn.Tiel.Host.ConstTable;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;

/// <summary>What the unit draws from the board around it, and what it gives to units, board and road.</summary>
public sealed partial class ConstCard
{
    /// <summary>
    /// What a unit of the card draws from its place, whenever something changes on the boards. Its keyword makes it once, so that a
    /// refresh allocates nothing.
    /// </summary>
    public Action<UnitData, BoardSummary>? ApplyUnitBuff { get; set; }

    /// <summary>For all others who ask about that buff.</summary>
    public UnitBuffType UnitBuffType { get; set; }
    public int UnitBuffArg1 { get; set; }
    public int UnitBuffArg2 { get; set; }
    public int UnitBuffArg3 { get; set; }
    public int UnitBuffArg4 { get; set; }
    public int UnitBuffArg5 { get; set; }
    public int UnitBuffArg6 { get; set; }
    public UnitBuffType UnitBuffExtraType { get; set; }
    public int UnitBuffExtraArg1 { get; set; }
    public int UnitBuffExtraArg2 { get; set; }
    public int UnitBuffExtraArg3 { get; set; }
    public int UnitBuffExtraArg4 { get; set; }

    /// <summary>Of a connected group of this card only one unit attacks.</summary>
    public bool RepresentUnitOnGroup { get; set; }
    public UniquePropertyActionType UniquePropertyActionType { get; set; }
    public int UniquePropertyActionArg01 { get; set; }

    /// <summary>Attacks needed for each level, and what the levels add to the unit's enchant.</summary>
    public UnitReinforceType UnitReinforceType { get; set; }
    public int UnitReinforceArg01 { get; set; }
    public int UnitReinforceArg02 { get; set; }
    public int UnitReinforceArg03 { get; set; }
    public EnchantReinforceType EnchantReinforceType { get; set; }
    public int EnchantReinforceArg01 { get; set; }
    public int EnchantReinforceArg02 { get; set; }
    public int EnchantReinforceArg03 { get; set; }

    /// <summary>The cells whose units are enchanted, and with what.</summary>
    public EnchantApplyType EnchantApplyType { get; set; }
    public List<EnchantInfo> EnchantInfos { get; } = [];

    /// <summary>A buff that the shots of enchanted units carry.</summary>
    public BuffType EnchantProjType { get; set; }
    public int EnchantProjValue { get; set; }
    public int EnchantProjRandom { get; set; }
    public int EnchantProjDuration { get; set; }
    public int EnchantProjArg { get; set; }
    public int EnchantProjArg02 { get; set; }

    /// <summary>Carried by the opponent's unit on the same cell in place of the neighbours.</summary>
    public bool EnchantProjOp { get; set; }

    /// <summary>For the own board, and (Op) for the opponent's.</summary>
    public BoardBuffActionType BoardBuffActionType { get; set; }
    public BuffType BoardBuffType { get; set; }
    public int BoardBuffValue { get; set; }
    public BuffType BoardBuffTypeOp { get; set; }
    public int BoardBuffValueOp { get; set; }

    /// <summary>Buffs that grow with a score which the whole board collects.</summary>
    public required BoardLogicBuffParam BoardLogicBuffParam { get; init; }
    public required BoardLogicBuffParam BoardLogicBuffParam02 { get; init; }
    public required BoardLogicBuffParam BoardLogicBuffParam03 { get; init; }
    public LogicReferenceType LogicReferenceType { get; set; }
    public int LogicReferenceParam { get; set; }

    public required BoardPassiveBuff BoardPassiveBuff { get; init; }
    public required FloorLogicBuffParam FloorLogicBuffParam01 { get; init; }
    public required FloorLogicBuffParam FloorLogicBuffParam02 { get; init; }

    public RoadBuffActionType RoadBuffActionType { get; set; }
    public BuffType RoadBuffType { get; set; }
    public int RoadBuffValue { get; set; }
    public int RoadBuffValueMax { get; set; }

    /// <summary>Tokens the unit starts with, and what each of them and a full count give.</summary>
    public int Token { get; set; }
    public int TokenMax { get; set; }
    public BuffType TokenBuffType01 { get; set; }
    public int TokenBuffValue01 { get; set; }
    public BuffType TokenBuffType02 { get; set; }
    public int TokenBuffValue02 { get; set; }
    public BuffType TokenMaxBuffType { get; set; }
    public int TokenMaxBuffValue { get; set; }

    /// <summary>Tokens gained per tick.</summary>
    public int UpdateToken { get; set; }

    /// <summary>Speed buffs hasten the tokens.</summary>
    public bool UseSpeedUpAsUpdateTokenSpeed { get; set; }

    /// <summary>Speed buffs leave the attack as it is.</summary>
    public bool IgnoreSpeedUp { get; set; }
    public bool ResetTokenOnAim { get; set; }
    public bool ResetTokenOnShoot { get; set; }
}
