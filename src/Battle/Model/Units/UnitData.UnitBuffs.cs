namespace Vorn.Tiel.Host.GameData;

using System;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>Every kind of buff that a card can draw from its place on the board.</summary>
public sealed partial class UnitData
{
    /// <summary>The buff that comes out of the numbers of a card's row; what they mean depends on its kind.</summary>
    private void ApplyUnitBuff(UnitBuffType type, UnitBuffArgs args, BoardSummary summary)
    {
        switch (type)
        {
            case UnitBuffType.ConnectedGroupDmgBuff:
                var others = summary.GetConnectedCnt(ConnectedGroup) - 1;
                if (others >= 1)
                {
                    AddSelfEnchant(BuffType.BuffDmgUp, args.A1 * others);
                    AddSpeedUp(others * GetRuneValue(RuneBuffKey.rune_sp_link_spd_up));
                }

                break;
            case UnitBuffType.ConnectedGroupStarDmgBuff:
                var stars = summary.GetGroupStarCnt(ConnectedGroup);
                if (stars >= 1)
                    AddSelfEnchant(BuffType.BuffDmgUp, args.A1 * (args.A2 > 0 ? Math.Min(stars, args.A2) : stars));
                break;
            case UnitBuffType.SpeedUpByStarSum:
                ApplyStarSum(args, summary.GetStarSumOnBoard(IdCard));
                break;
            case UnitBuffType.SameStarCountDmgBuff:
                AddSelfEnchant(BuffType.BuffDmgUp, args.A1 * (summary.GetStarUnitCnt(Star) - 1));
                break;
            case UnitBuffType.SameIdSameStarCountDmgBuff:
                var alike = summary.GetUnitCountOnBoard(IdCard, Star) + summary.GetUnitCountOnBoard(args.A2) - 1;
                AddSelfEnchant(BuffType.BuffDmgUp, args.A1 * alike);
                break;
            case UnitBuffType.SameIdDmgBuff:
                AddSelfEnchant(
                    BuffType.BuffDmgUp,
                    args.A1 * (summary.GetUnitCountOnBoard(IdCard) + summary.GetUnitCountOnBoard(args.A2) - 1)
                );
                break;
            case UnitBuffType.DamageUpByStarSum:
                AddSelfEnchant(BuffType.BuffDmgUp, Math.Max(0, GetDamageUpByStarSum(args, summary)));
                break;
            case UnitBuffType.Bingo:
                (SelfEnchantInfo.ColumnBingo, SelfEnchantInfo.RowBingo) = summary.IsBingo(this);
                if (SelfEnchantInfo.ColumnBingo)
                    AddSpeedUp(args.A1);
                if (SelfEnchantInfo.RowBingo)
                    AddSelfEnchant(BuffType.BuffDmgUp, args.A2);
                break;
            case UnitBuffType.UniquePropertyBingo:
                ApplyUniquePropertyBingo(summary);
                break;
            case UnitBuffType.SpeedChangeBySameCardConnect:
                ApplyAttackTimeByNeighbours(args);
                break;
            case UnitBuffType.SpeedChangeBySameCardConnectWithRune:
                AddSpeedUp(Upper.GetAdjacentCount(CellIndex, IdCard) * GetRuneValue(RuneBuffKey.rune_sp_adjacent_spd_up));
                break;
            case UnitBuffType.Attack2OnStarSumOnBoardIsOdd:
                ForcedNextAttackNum = summary.GetStarSumOnBoard(IdCard) % 2 != 0 ? ProjAttackNum.Attack2 : ProjAttackNum.None;
                break;
            case UnitBuffType.Attack2OnStarIsOdd:
                ForcedNextAttackNum = Star % 2 != 0 ? ProjAttackNum.Attack2 : ProjAttackNum.None;
                break;
            case UnitBuffType.ChainBuffReceiver:
                ApplyChainBuff(summary);
                break;
        }
    }

    private void AddSelfEnchant(BuffType buffType, int value)
    {
        selfEnchant.TryGetValue(buffType, out var sum);
        selfEnchant[buffType] = sum + value;
    }

    private void AddSpeedUp(int value)
    {
        if (value != 0)
            AddSelfEnchant(BuffType.BuffSpeedUp, value);
    }

    /// <summary>Speed for every so many stars, and damage from two sums on.</summary>
    private void ApplyStarSum(UnitBuffArgs args, int starSum)
    {
        if (args.A3 > 0)
            AddSpeedUp(args.A1 * (starSum / args.A3));
        if (args.A4 > 0 && starSum >= args.A4)
            AddSelfEnchant(BuffType.BuffDmgUp, args.A2);
        if (args.A6 > 0 && starSum >= args.A6)
            AddSelfEnchant(BuffType.BuffDmgUp, args.A5);
    }

    /// <summary>Damage for every so many stars, raised twice as the card's units become more.</summary>
    private int GetDamageUpByStarSum(UnitBuffArgs args, BoardSummary summary)
    {
        var value = args.A2 < 1 ? 0 : summary.GetStarSumOnBoard(IdCard) / args.A2 * args.A1;
        var units = summary.GetUnitCountOnBoard(IdCard);
        if (units >= args.A4)
            value = RaiseOrSet(value, args.A3);
        return units >= args.A6 ? RaiseOrSet(value, args.A5) : value;

        static int RaiseOrSet(int value, int bp) => value != 0 ? (int)((long)value * (bp + 10000) / 10000) : bp;
    }

    private void ApplyUniquePropertyBingo(BoardSummary summary)
    {
        var (column, row) = summary.IsUniquePropertyBingo(this);
        SelfEnchantInfo.ColumnUniquePropertyBingo = column;
        SelfEnchantInfo.RowUniquePropertyBingo = row;
        if (column || row)
            AddEnchant(BuffType.ShieldImmune, 0);
        AddSelfEnchant(BuffType.BuffDmgUp, summary.GetUniquePropertyBingoBuff(IdCard, true));
        AddSpeedUp(summary.GetUniquePropertyBingoBuff(IdCard, false));
    }

    /// <summary>The unit attacks in another rhythm for each number of neighbours of its card, and not at all without one.</summary>
    private void ApplyAttackTimeByNeighbours(UnitBuffArgs args)
    {
        var neighbours = Upper.GetAdjacentCount(CellIndex, IdCard);
        var wanted = neighbours switch
        {
            0 => args.A1,
            1 => args.A2,
            2 => args.A3,
            3 => args.A4,
            4 => 0,
            _ => throw new HostException(
                $"RefreshSelfEnchant.SpeedChangeBySameCardConnect({neighbours}) - adjacent unit cnt is weird",
                -75369
            ),
        };
        var time = ConstCard!.AttackTotalTime;
        if (wanted == 0)
            AddSelfEnchant(BuffType.DebuffSlow, 10000);
        else if (wanted < time)
            AddSelfEnchant(BuffType.BuffSpeedUp, (int)(((double)time / wanted - 1) * 10000));
        else if (wanted > time)
            AddSelfEnchant(BuffType.DebuffSlow, (int)((1 - (double)time / wanted) * 10000));
    }

    private void ApplyChainBuff(BoardSummary summary)
    {
        UniqueProperty = 0;
        (ChainBuffValue, var providerCellIndex) = summary.GetChainBuff(CellIndex);
        if (Upper.GetCells(providerCellIndex) is not { IdCard: not 0, ConstCard: { } provider })
            return;

        ChainBuffValue = Math.Min(ChainBuffValue, provider.UnitBuffArg4);
        AddSelfEnchant(BuffType.BuffDmgUp, (int)Math.Min(ChainBuffValue * provider.UnitBuffArg2 / 10000, int.MaxValue));
        AddSelfEnchant(BuffType.BuffSpeedUp, (int)Math.Min(ChainBuffValue * provider.UnitBuffArg3 / 10000, int.MaxValue));
        UniqueProperty = providerCellIndex + 1;
    }

    private readonly record struct UnitBuffArgs(int A1, int A2, int A3, int A4, int A5, int A6);
}
