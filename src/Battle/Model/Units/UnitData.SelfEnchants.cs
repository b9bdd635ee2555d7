namespace Vorn.Tiel.Host.GameData;

using System.Collections.Generic;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.GameRule;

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

    public long ChainBuffValue { get; internal set; }

    /// <summary>What a rune's effect counted, for the views.</summary>
    public int GetRuneBuffKeyParam(RuneBuffKey key) => runeBuffKeyParam.GetValueOrDefault(key);

    /// <summary>Reads the unit's own buffs out of what stands on its board.</summary>
    public void RefreshSelfEnchant(BoardSummary summary)
    {
        SelfEnchantInfo.Clear();
        selfEnchant.Clear();
        ForcedNextAttackNum = ProjAttackNum.None;
        if (ConstCard is not { } card || IdCard <= 0)
            return;

        card.ApplyUnitBuff?.Invoke(this, summary);
        foreach (var (buffType, value) in summary.GetBoardBuffValue(IdCard))
            AddSelfEnchant(buffType, value);

        if (card.Summonee)
            SummoneeBuffRate = Summonees.GetShare(this, summary);

        // One unit attacks for its whole group.
        DisableAttack = card.RepresentUnitOnGroup && summary.GetGroupRepresentCellIndex(ConnectedGroup) != CellIndex;
        if (DisableAttack)
        {
            CancelAttack();
            Target = 0;
        }

        ProjectileParam = ConstProj!.ChainLink ? (int)((long)summary.GetConnectedCnt(ConnectedGroup) * ConstProj.ChainLinkBp / 10000) : 0;
        StrigoyStars.Strengthen(this);
    }

    /// <summary>The second pass, once both boards are summed up.</summary>
    public void OnUpdateBattleSummary(int idPlayer, BattleSummary battleSummary)
    {
        runeBuffKeyParam[RuneBuffKey.rune_sp_gigacosmim_rival_cnt] = 0;
        if (IdCard < 1)
            return;

        if (GetRuneValue(RuneBuffKey.rune_sp_gigacosmim_rival_cnt) is not 0 and var value)
        {
            var rivals = battleSummary.GetOpStarUnitCnt(idPlayer, Star);
            if (rivals * value > 0)
            {
                runeBuffKeyParam[RuneBuffKey.rune_sp_gigacosmim_rival_cnt] = rivals;
                AddSelfEnchant(BuffType.BuffDmgUp, rivals * value);
            }
        }

        if (battleSummary.GetEnchantProjOp(idPlayer, CellIndex) is { } card)
            AddEnchantProj(card.EnchantProjType, card);
    }

    /// <summary>Adds to a buff that the unit draws from the boards, until their next refresh.</summary>
    internal void AddSelfEnchant(BuffType buffType, int value) => selfEnchant[buffType] = selfEnchant.GetValueOrDefault(buffType) + value;

    internal void AddSpeedUp(int value)
    {
        if (value != 0)
            AddSelfEnchant(BuffType.BuffSpeedUp, value);
    }

    /// <summary>Basis points by which the unit's enchants for others grow.</summary>
    public int GetEnchantReinforceBp() =>
        ConstCard?.EnchantReinforceType switch
        {
            null or EnchantReinforceType.None => 0,
            EnchantReinforceType.UnitReinforce => Reinforce switch
            {
                1 => ConstCard.EnchantReinforceArg01,
                2 => ConstCard.EnchantReinforceArg02,
                3 => ConstCard.EnchantReinforceArg03,
                _ => 0,
            },
            _ => throw new HostException("Not Implemented Yet", -75030),
        };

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
