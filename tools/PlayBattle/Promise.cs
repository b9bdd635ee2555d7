namespace Vorn.Tiel.Host.Deeds;

using System.Globalization;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>A number that a card's window shows, and how to see whether it is true.</summary>
public sealed record Promise(string Name, string Shown, Deed? Deed, string Measure, Trial Trial)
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

    /// <summary>Each number on two levels, and on the higher one with more stars and with runes.</summary>
    public static IEnumerable<Promise> FindAll(DeedFile file, TableFacade tables)
    {
        var level = ConstTableHelper.GetStartCardLvByGrade(Tables.Card[file.CardId].grade);
        Trial[] trials = [new(level, 1), new(level + 4, 3, Runes: 5)];
        return trials.SelectMany(trial =>
            FindAll(file, trial, tables).Concat(FindOfRune(file, trial with { SpecialRune = trial.Star, Runes = 0 }))
        );
    }

    private static IEnumerable<Promise> FindAll(DeedFile file, Trial trial, TableFacade tables)
    {
        using var window = new AttributePresenterModelManager(tables);
        var runes = InfoRuneModel.GetRunesFake(file.CardId, trial.Level, tables, trial.Runes, trial.SpecialRune);
        var rows = file
            .Shows.Zip(window.GetModels(file.CardId, trial.Level, runes))
            .Concat(file.SkillShows.Zip(window.GetSkillModels(file.CardId, trial.Level, runes)));
        foreach (var (name, row) in rows)
        {
            var value = row.GetValue(1, trial.Star);
            var shown = new AttributeExpression(tables).GetExpression(row.AttributeType, value, value, value, row.Extra1);
            // Words such as "the first monster" are no numbers.
            if (!shown.IsRawText)
                continue;

            var own = file.Deeds.FirstOrDefault(deed => !deed.IsSpecial && deed.Comes.ContainsKey(name));
            var (deed, measure) =
                own is not null ? (own.Deed, own.Comes[name])
                : SkillMeasures.TryGetValue(row.AttributeType, out var ofSkill) ? (file.Deeds[0].Deed, ofSkill)
                : AttackMeasures.TryGetValue(row.AttributeType, out var ofAttack) ? (new Deed(file.CardId, Attack, null!), ofAttack)
                : (null, "");
            yield return new Promise(name, shown.ValueText, deed, measure, trial with { Mode = own?.Mode ?? trial.Mode });
        }
    }

    private static IEnumerable<Promise> FindOfRune(DeedFile file, Trial trial) =>
        from deed in file.Deeds
        where deed.IsSpecial
        let rune = Tables.Rune.Single(row => row.id_card == file.CardId && row.GetRuneType() == ERuneType.Type4)
        let value = ConstRune.ModifyBasisValue(rune, trial.SpecialRune)
        let shown = ScaledNumber.Format(value / (double)rune.denominator, rune.decimal_places)
        select new Promise(DeedFile.Special, shown, deed.Deed, deed.Comes.GetValueOrDefault(DeedFile.Special, ""), trial);

    /// <summary>Plays the deed.</summary>
    /// <returns>Whether the window is right, and what it says beside what was measured.</returns>
    public (bool IsKept, string Line) Try()
    {
        if (Deed is null || Measure == "")
            return (false, $"{Name}: shown, but no deed says what comes of it");

        var measured = new Measure(Measure).Take(Deed, Trial);
        var isKept = Agrees(measured);
        var line = string.Create(
            CultureInfo.InvariantCulture,
            $"{Deed.CardId} {Name, -28} promised {Shown, 7}, measured {measured.Value, 7:0.##} ({Measure}; level {Trial.Level}, stars {Trial.Star}){(isKept ? "" : "  WRONG")}"
        );
        return (isKept, line);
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
