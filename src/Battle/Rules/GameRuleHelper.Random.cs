namespace Vorn.Tiel.Host.Utils;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.GameRule;

/// <summary>What is left to chance in a summon. How often each operation draws is part of it: host and clients must agree.</summary>
public static partial class GameRuleHelper
{
    /// <summary>Rune that raises the chance of a transform at the summon, by card.</summary>
    private const RuneBuffKey TransformRune = RuneBuffKey.rune_sp_summon_transform_rate;

    /// <summary>Draws in vain before a choice is given up: weights may leave nothing else to choose.</summary>
    private const int MaxDraws = 1000;

    /// <summary>A chance in basis points. Nothing is drawn for what is impossible or certain.</summary>
    public static bool Dice(ManagedRandom random, int bp) => bp >= 1 && (bp >= 10000 || random.Next(10000) < bp);

    /// <summary>An index into weights; -1 without any weight.</summary>
    public static int GetWeightRandom(ManagedRandom random, ReadOnlySpan<int> weights)
    {
        var sum = 0;
        foreach (var weight in weights)
            sum += weight;
        var drawn = random.Next(0, Math.Max(0, sum));
        for (var i = 0; i < weights.Length; i++)
        {
            if (drawn < weights[i])
                return i;
            drawn -= weights[i];
        }

        return -1;
    }

    /// <summary>The star that a summon really gets: the wanted one with a chance, else any lower one alike.</summary>
    public static int GetSummonStar(int star, int starBp, ManagedRandom random)
    {
        if (starBp is 0 or >= 10000 || star == 1)
            return star;

        var drawn = random.Next(0, 10000);
        if (drawn < starBp)
            return star;

        var step = Math.Max(1, (int)((10000 - starBp) / (float)(star - 1)));
        return Math.Max(1, star - 1 - (drawn - starBp) / step);
    }

    /// <summary>The card that a summon really becomes: some cards turn into another one by chance.</summary>
    public static int GetSummonCard(
        PlayerData playerData,
        DeckData deck,
        BoardData boardData,
        int originIdCard,
        int star,
        ManagedRandom random,
        int excludeUsn
    )
    {
        if (deck.CardStats.GetConstCard(originIdCard, star) is not { SummonActionType: SummonActionType.Transform } card)
            return originIdCard;

        var (bp01, idCard01, max01) = (card.SummonActionArg1, card.SummonActionArg2, card.SummonActionArg3);
        var (bp02, idCard02, max02) = (card.SummonActionArg4, card.SummonActionArg5, card.SummonActionArg6);
        var bp00 = 10000 - bp01 - bp02;
        if (card.SummonTransformRuneBpCardId != 0 && playerData.CardRunes.GetRuneValue(null, card.IdCard, TransformRune, out var bonus))
        {
            if (idCard01 == card.SummonTransformRuneBpCardId)
                bp01 += bonus;
            if (idCard02 == card.SummonTransformRuneBpCardId)
                bp02 += bonus;
        }

        var max00 = max01 < 1 || max02 < 1 ? 0 : BoardData.CellCount - max01 - max02;
        return GetTransformCard(
            (originIdCard, max00, bp00),
            (idCard01, max01, bp01),
            (idCard02, max02, bp02),
            boardData,
            random,
            excludeUsn
        );
    }

    /// <summary>
    /// Draws one of three cards, of those that stand on the board fewer times than they may. A maximum of 0 is none.
    /// </summary>
    public static int GetTransformCard(
        (int IdCard, int MaxCount, int Bp) card00,
        (int IdCard, int MaxCount, int Bp) card01,
        (int IdCard, int MaxCount, int Bp) card02,
        BoardData board,
        ManagedRandom random,
        int excludeUsn
    )
    {
        var may00 = MayCome(card00);
        var may01 = card01.IdCard != 0 && MayCome(card01);
        var may02 = card02.IdCard != 0 && MayCome(card02);
        if (!may00 && !may01 && !may02)
            return card00.MaxCount >= Math.Max(card01.MaxCount, card02.MaxCount) ? card00.IdCard
                : card01.MaxCount >= card02.MaxCount ? card01.IdCard
                : card02.IdCard;

        var drawn = random.Next(0, (may00 ? card00.Bp : 0) + (may01 ? card01.Bp : 0) + (may02 ? card02.Bp : 0));
        if (may00)
        {
            if (drawn < card00.Bp)
                return card00.IdCard;
            drawn -= card00.Bp;
        }

        return may01 && drawn < card01.Bp ? card01.IdCard : card02.IdCard;

        bool MayCome((int IdCard, int MaxCount, int Bp) card) =>
            card.MaxCount == 0 || board.GetUnitCountIncNext(card.IdCard, excludeUsn) < card.MaxCount;
    }

    /// <summary>The direction of a new unit, or whatever its card's own logic draws.</summary>
    public static int GetUniqueProperty(RuleType ruleType, DeckData deck, int idCard, int star, ManagedRandom random) =>
        deck.CardStats.GetConstCard(idCard, star) is { } card ? GetUniqueProperty(card, random) : 0;

    public static int GetUniqueProperty(ConstCard constCard, ManagedRandom random) =>
        constCard.UniquePropertyActionType switch
        {
            UniquePropertyActionType.FourDirection => random.Next(1, 5),
            UniquePropertyActionType.GeguteChamp => Faces.Draw(constCard, random),
            _ => 0,
        };

    /// <summary>Any other star, by weight.</summary>
    public static int GetLironNextStar(int curStar, ManagedRandom random)
    {
        for (var draw = 0; draw < MaxDraws; draw++)
        {
            if (GetWeightRandom(random, ConstCommon.array_liron_star_weight) + 1 is >= 1 and var star && star != curStar)
                return star;
        }

        return curStar;
    }

    /// <summary>One star up or down.</summary>
    public static int GetDaronNextStar(int curStar, ManagedRandom random) =>
        curStar switch
        {
            1 => 2,
            UnitData.MaxStar => UnitData.MaxStar - 1,
            _ => random.Next(0, 100) > 49 ? curStar - 1 : curStar + 1,
        };

    /// <summary>The colour of a unit, which changes as it stands: 1 to 3.</summary>
    public static int GetInnerRgb(int createTick, int currentTick, int rgbRotationTick) =>
        (currentTick + createTick % rgbRotationTick - createTick) / rgbRotationTick % 3 + 1;

    /// <summary>The colour that holds for everybody at a time.</summary>
    public static int GetGlobalRgb(int currentTick, int rgbRotationTick, int randomSeed)
    {
        var random = new ManagedRandom.Generator(randomSeed);
        for (var i = 1; i < currentTick / rgbRotationTick; i++)
            random.Sample();
        return random.Next(0, 3) + 1;
    }
}
