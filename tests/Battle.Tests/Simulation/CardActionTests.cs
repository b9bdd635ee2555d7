namespace Vorn.Tiel.Host.Tests.Simulation;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;

/// <summary>A unit is dragged from one cell onto another.</summary>
public sealed class CardActionTests
{
    private const int Plain = 11001;
    private const int Source = 6;
    private const int Target = 8;

    /// <param name="action">What the card of the dragged unit does.</param>
    /// <param name="sameCard">Whether both units are of that card, or the target of a plain one.</param>
    /// <param name="sourceStar">Stars of the dragged unit.</param>
    /// <param name="targetStar">Stars of the other.</param>
    /// <param name="source">What stands later where it came from: the (s)ource's card, the (t)arget's, or (a)ny, and its stars.</param>
    /// <param name="target">What stands where it went.</param>
    [Theory]
    [InlineData(CardActionType.Combine, true, 3, 3, "", "a4")]
    [InlineData(CardActionType.CombineMean, false, 3, 6, "", "a5")]
    [InlineData(CardActionType.CombineMean, false, 1, 1, "", "a1")]
    [InlineData(CardActionType.CombineKubaba, true, 2, 5, "", "s4")]
    [InlineData(CardActionType.CombineTamamo, false, 3, 6, "", "a4")]
    [InlineData(CardActionType.CombineStrigoy, false, 2, 5, "", "t3")]
    [InlineData(CardActionType.CombineStrigoy, false, 2, 2, "", "t2")]
    [InlineData(CardActionType.CombineStrigoy, false, 3, 1, "", "")]
    [InlineData(CardActionType.CombineBlueHeart, false, 3, 3, "", "t3")]
    [InlineData(CardActionType.CombineYellowHeart, false, 3, 3, "", "t3")]
    [InlineData(CardActionType.CombineGreenHeart, false, 3, 3, "", "t3")]
    [InlineData(CardActionType.CombineGreenHeart, true, 3, 3, "", "a4")]
    [InlineData(CardActionType.Copy, false, 3, 3, "t3", "t3")]
    [InlineData(CardActionType.Copy, true, 3, 3, "", "a4")]
    [InlineData(CardActionType.CombineRedHeart, false, 2, 5, "t2", "t5")]
    [InlineData(CardActionType.IncreaseStar, false, 6, 6, "", "t7")]
    [InlineData(CardActionType.IncreaseOwl, true, 3, 3, "", "t4")]
    [InlineData(CardActionType.Switch, false, 3, 3, "t3", "s3")]
    [InlineData(CardActionType.SwitchSemele, false, 3, 6, "t6", "s2")]
    [InlineData(CardActionType.SwitchSemele, false, 1, 6, "t6", "")]
    [InlineData(CardActionType.CombineYamiBuff, true, 2, 5, "s5", "s2")]
    [InlineData(CardActionType.CombineYamiBuff, true, 2, 2, "", "a3")]
    public void Dragging_a_unit_does_what_its_card_says(
        CardActionType action,
        bool sameCard,
        int sourceStar,
        int targetStar,
        string source,
        string target
    )
    {
        var idCard = FindCard(action);
        var board = new TestBoard((Source, idCard, sourceStar), (Target, sameCard ? idCard : Plain, targetStar));
        board.Run(100);
        board.Drag(Source, Target);
        Assert.Null(board.Refusal);
        board.Run(2500);

        Assert.Equal(source, Describe(Source, source));
        Assert.Equal(target, Describe(Target, target));

        string Describe(int cell, string expected)
        {
            var unit = board[cell];
            var who =
                expected.StartsWith('a') ? "a"
                : unit.IdCard == idCard && !expected.StartsWith('t') ? "s"
                : "t";
            return unit.IsEmpty() ? "" : $"{who}{unit.Star}";
        }
    }

    private static int FindCard(CardActionType action) =>
        Tables.Card.Select(row => row.id_card).First(id => ConstCard.GetData(RuleType.Single, id, 11)?.ActionType == action);
}
