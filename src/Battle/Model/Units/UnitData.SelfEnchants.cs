namespace Vorn.Tiel.Host.GameData;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Host.Enum;

/// <summary>Buffs that a unit draws from the boards: groups, rows, chains, and what stands opposite.</summary>
public sealed partial class UnitData
{
    private readonly Dictionary<BuffType, int> selfEnchant = [];
    private readonly Dictionary<RuneBuffKey, int> runeBuffKeyParam = [];

    public SelfEnchantInfo SelfEnchantInfo { get; } = new();

    /// <summary>Connected units of one card share a number, anew in every refresh.</summary>
    public int ConnectedGroup { get; internal set; }

    /// <summary>Share that the unit takes of the buffs of the tower that summoned it.</summary>
    public int SummoneeBuffRate { get; internal set; }

    public long ChainBuffValue { get; private set; }

    /// <summary>What a rune's effect counted, for the views.</summary>
    public int GetRuneBuffKeyParam(RuneBuffKey key) => runeBuffKeyParam.GetValueOrDefault(key);

    public void RefreshSelfEnchant(BoardSummary summary)
    {
        SelfEnchantInfo.Clear();
        selfEnchant.Clear();
        ForcedNextAttackNum = ProjAttackNum.None;
        if (ConstCard is { } card && IdCard > 0 && (card.UnitBuffType != UnitBuffType.None || card.UnitBuffExtraType != UnitBuffType.None))
            throw new NotImplementedException();
    }

    /// <summary>The second pass, once both boards are summed up.</summary>
    public void OnUpdateBattleSummary(int idPlayer, BattleSummary battleSummary)
    {
        runeBuffKeyParam[RuneBuffKey.rune_sp_gigacosmim_rival_cnt] = 0;
        if (IdCard >= 1 && GetRuneValue(RuneBuffKey.rune_sp_gigacosmim_rival_cnt) != 0)
            throw new NotImplementedException();
    }

    /// <summary>Basis points by which the unit's enchants for others grow.</summary>
    public int GetEnchantReinforceBp() => throw new NotImplementedException();

    public bool IsConnectable() =>
        ConstCard is { } card
        && (
            card.UnitBuffType is UnitBuffType.ConnectedGroupDmgBuff or UnitBuffType.ConnectedGroupStarDmgBuff
            || card.UnitBuffExtraType is UnitBuffType.ConnectedGroupDmgBuff or UnitBuffType.ConnectedGroupStarDmgBuff
        );

    public bool CanBeBingo() => ConstCard is { UnitBuffType: UnitBuffType.Bingo } or { UnitBuffExtraType: UnitBuffType.Bingo };

    public bool CanBeUniquePropertyBingo() => IdCard != 0 && ConstCard is { UnitBuffType: UnitBuffType.UniquePropertyBingo };

    /// <summary>The cell from which a chain buff came at the last refresh; -1 for none.</summary>
    public int GetPrevBuffProviderCellIndex() =>
        ConstCard is { UnitBuffType: UnitBuffType.ChainBuffReceiver } ? UniqueProperty - 1 : BoardData.NoCell;
}
