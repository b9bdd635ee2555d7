namespace Vorn.Tiel.Texts;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Text.RegularExpressions;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Rules;

/// <summary>Some texts say a number that a table or a rule decides.</summary>
public sealed class TextNumberTests
{
    [Fact]
    public void Numbers_in_the_rules_of_challenges_and_passes_are_those_of_the_game()
    {
        (string Sid, int Number)[] said =
        [
            .. ContentTables.Load().challenge.SelectMany(FindNumbers),
            ("doroz_pass_purchase_benefit_card", SeasonPass.MaxTier),
            ("doroz_pass_plus_purchase_benefit_card", SeasonPass.MaxTier + 1),
            ("doroz_pass_plus_purchase_benefit_card", SeasonPass.MaxPlusTier),
            ("doroz_pass_plus_offer", SeasonPass.MaxPlusTier - SeasonPass.MaxTier),
            ("shop_pass_plus_info", SeasonPass.MaxPlusTier - SeasonPass.MaxTier),
            ("item_1102_info", SeasonPass.MaxPlusTier - SeasonPass.MaxTier),
        ];
        var lines = Directory
            .GetFiles(Path.Join(AppContext.BaseDirectory, "content/texts"), "*.txt")
            .SelectMany(file =>
                File.ReadLines(file).Select(line => (Language: Path.GetFileNameWithoutExtension(file), Text: line.Split(',', 2)))
            )
            .ToLookup(static line => line.Text[0]);

        Assert.Empty(
            from text in said.Distinct()
            from line in lines[text.Sid]
            where !Regex.Matches(line.Text[1], "[0-9]+").Any(number => number.Value == $"{text.Number}")
            select $"{line.Language}: {text.Sid} doesn't say {text.Number}"
        );
    }

    private static IEnumerable<(string Sid, int Number)> FindNumbers(tc_challenge challenge)
    {
        var mode = GameModeExtension.ToEnum(challenge.game_mode);
        foreach (var rule in new[] { challenge.sid_rule_1, challenge.sid_rule_2, challenge.sid_rule_3, challenge.sid_rule_4 })
        {
            var number = rule switch
            {
                "challenge_rule_lock" => ChallengeRules.LockCardLevel,
                "challenge_rule_boss_mana" => mode.GetAttr_Int(GameModeAttr.boss_mana),
                "challenge_rule_star" => mode.GetAttr_Int(GameModeAttr.star_down_timer) / 1000,
                _ => 0,
            };
            if (number > 0)
                yield return (rule, number);
        }
    }
}
