namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Deeds;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Settings;
using Vorn.Tiel.Texts;

/// <summary>Cards are played with what their windows say.</summary>
[Collection("HTTP")] // others there give the battle its tables, too
public sealed class CardPromiseTests : IDisposable
{
    /// <summary>What all cards that attack have in common is measured in the same way.</summary>
    private const string Attack = "at 7, monsters at 20%, 10s";

    private static readonly Dictionary<EAttributeType, string> AttackMeasures = new()
    {
        [EAttributeType.atk_proj] = "hit",
        [EAttributeType.atk_rnd_proj] = "hit",
        [EAttributeType.spd_atk] = "at last interval",
        [EAttributeType.dps] = "at last hits a second",
        [EAttributeType.critical_rate] = "critical hits",
        [EAttributeType.critical_dmg] = "critical damage",
    };

    /// <summary>The same for skills, where the card's first deed uses one.</summary>
    private static readonly Dictionary<EAttributeType, string> SkillMeasures = new()
    {
        [EAttributeType.skill_cooltime] = "tower's rest",
        [EAttributeType.card_skill_cooltime] = "champion's rest",
        [EAttributeType.card_skill_cost] = "at first champion's price",
    };

    private readonly TableFacade tables = new(new TableSetting("", CacheSetting.Instance.KEY_128), null!);

    public CardPromiseTests()
    {
        ContentTables.Fill(tables.GetTableMap());
        Tables.Replace((TableMap)tables.GetTableMap());
        HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });
    }

    public void Dispose() => HostLogger.SetLogger(null, null);

    [Fact]
    public void What_a_card_does_is_what_its_window_says()
    {
        string[] broken =
        [
            .. DeedFile
                .All.Where(static file => file.Deeds.Count > 0)
                .SelectMany(GetPromises)
                .AsParallel()
                .AsOrdered()
                .Select(static promise => promise.FindFault())
                .OfType<string>(),
        ];
        Assert.True(broken.Length == 0, string.Join('\n', broken));
    }

    /// <summary>Each number on two levels, and with more than one star.</summary>
    private IEnumerable<Promise> GetPromises(DeedFile file)
    {
        var level = ConstTableHelper.GetStartCardLvByGrade(Tables.Card[file.CardId].grade);
        Trial[] trials = [new(level, 1), new(level + 4, 3)];
        return trials.SelectMany(trial => GetPromises(file, trial).Concat(GetRunePromises(file, trial with { SpecialRune = trial.Star })));
    }

    private IEnumerable<Promise> GetPromises(DeedFile file, Trial trial)
    {
        using var window = new AttributePresenterModelManager(tables);
        var rows = file
            .Shows.Zip(window.GetModels(file.CardId, trial.Level, null))
            .Concat(file.SkillShows.Zip(window.GetSkillModels(file.CardId, trial.Level, null)));
        foreach (var (name, row) in rows)
        {
            var value = row.GetValue(1, trial.Star);
            var shown = new AttributeExpression(tables).GetExpression(row.AttributeType, value, value, value, row.Extra1);
            // Words such as "the first monster" are no numbers.
            if (!shown.IsRawText)
                continue;

            var (deed, measure) =
                file.Deeds.FirstOrDefault(deed => !deed.IsSpecial && deed.Comes.ContainsKey(name)) is { } own ? (own.Deed, own.Comes[name])
                : SkillMeasures.TryGetValue(row.AttributeType, out var ofSkill) ? (file.Deeds[0].Deed, ofSkill)
                : AttackMeasures.TryGetValue(row.AttributeType, out var ofAttack) ? (new Deed(file.CardId, Attack, null!), ofAttack)
                : (null, "");
            yield return new Promise(name, shown.ValueText, deed, measure, trial);
        }
    }

    private static IEnumerable<Promise> GetRunePromises(DeedFile file, Trial trial) =>
        from deed in file.Deeds
        where deed.IsSpecial
        let rune = Tables.Rune.Single(row => row.id_card == file.CardId && row.GetRuneType() == ERuneType.Type4)
        let value = ConstRune.ModifyBasisValue(rune, trial.SpecialRune)
        let shown = ScaledNumber.Format(value / (double)rune.denominator, rune.decimal_places)
        select new Promise(DeedFile.Special, shown, deed.Deed, deed.Comes.GetValueOrDefault(DeedFile.Special, ""), trial);

    /// <summary>A number that a window shows, and how to see whether it is true.</summary>
    private sealed record Promise(string Name, string Shown, Deed? Deed, string Measure, Trial Trial)
    {
        public string? FindFault()
        {
            if (Deed is null || Measure == "")
                return $"{Name}: shown, but no deed says what comes of it";

            var measured = new Measure(Measure).Take(Deed, Trial);
            return Agrees(measured)
                ? null
                : FormattableString.Invariant(
                    $"{Deed.CardId} {Name}: promised {Shown}, measured {measured.Value:0.##} ({Measure}; level {Trial.Level}, {Trial.Star} stars)"
                );
        }

        /// <summary>Shown are numbers such as "12.5", or "9~16", rounded or cut off.</summary>
        private bool Agrees(Reading measured)
        {
            var numbers = Array.ConvertAll(Shown.Split('~'), static text => double.Parse(text, CultureInfo.InvariantCulture));
            var last = Shown.Contains('.') ? Math.Pow(10, Shown.IndexOf('.') + 1 - Shown.Length) : 1;
            return (measured.Value > 0 || numbers[0] <= 0)
                && measured.Value > numbers[0] - last / 2 - measured.Slack
                && measured.Value < numbers[^1] + last + measured.Slack;
        }
    }
}
