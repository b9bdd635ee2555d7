namespace Vorn.Tiel.Host.Tests.Constants.Cards;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Utils;

/// <summary>Rows that a card doesn't understand are only logged, so these tests read the log.</summary>
[Collection(nameof(HostLogger))]
public sealed class CardContentTests : IDisposable
{
    private const int MaxLv = 15;
    private readonly List<string> faults = [];

    public CardContentTests()
    {
        HostLogger.Clock = new HurriedClock();
        HostLogger.SetLogger((_, message) => faults.Add(message), (_, _, message) => faults.Add(message));
    }

    [Theory]
    [InlineData(RuleType.Pvp)]
    [InlineData(RuleType.Coop)]
    public void Every_card_can_be_built_at_every_level_star_and_power(RuleType rules)
    {
        foreach (var row in Tables.Card)
        {
            var first = ConstTableHelper.GetStartCardLvByGrade(row.grade);
            var builds =
                from lv in Enumerable.Range(first, MaxLv - first + 1)
                from star in Enumerable.Range(1, 7)
                from power in Enumerable.Range(1, 5)
                select ConstCard.CreateData(rules, row.id_card, lv, star, power);

            if (builds.Any(card => card.AttackCoolTime < 0 || card.Projectile.Damage < 0))
                faults.Add($"card {row.id_card} has a negative attack time or damage");
        }

        Assert.True(faults.Count == 0, string.Join("\n", faults.Distinct()));
    }

    /// <summary>Windows show one price and one time for both.</summary>
    [Fact]
    public void Skills_cost_as_much_and_rest_as_long_beside_a_partner_as_in_a_duel()
    {
        foreach (var row in Tables.Card)
            Assert.Equal((row.id_card, GetPrice(row.id_card, RuleType.Pvp)), (row.id_card, GetPrice(row.id_card, RuleType.Coop)));

        static (int Mana, int Rise, int Wait, int TowerWait, int TowerBegin) GetPrice(int idCard, RuleType rules)
        {
            var card = ConstCard.CreateData(rules, idCard, MaxLv, 1, 1);
            var (skill, tower) = (card.CardSkill, card.TowerSkill);
            return (skill.ManaBase, skill.ManaIncreaseRate, skill.CoolTime, tower.CoolTime, tower.InitCoolTime);
        }
    }

    public void Dispose()
    {
        HostLogger.SetLogger(null, null);
        HostLogger.Clock = TimeProvider.System;
    }

    /// <summary>Lets a minute pass between two lines, so that none is held back.</summary>
    private sealed class HurriedClock : TimeProvider
    {
        private long now = System.GetTimestamp();

        public override long GetTimestamp() => now += 61 * TimestampFrequency;
    }
}
