namespace Vorn.Table;

using System;
using System.IO;
using System.Linq;
using Vorn.Tiel.Cards;
using Vorn.Tiel.Host.ConstTable;

public sealed class CardFilesTests
{
    private static readonly string Root = FindRoot();

    [Fact]
    public void The_game_has_what_the_files_of_cards_and_mobs_say()
    {
        var workshop = new Workshop(Root);
        Assert.Empty(workshop.Faults);
        Assert.Empty(workshop.FindMissingTexts());

        var changes = workshop.FindChanges().Select(static file => file.Path).ToArray();
        if (changes.Length > 0)
            Assert.Fail(
                $"{string.Join(", ", changes)}: not what content/cards and content/mobs say. Change cards and mobs there, and write the rest with\n"
                    + "dotnet run --project tools/Cards"
            );
    }

    [Theory]
    [InlineData(
        "14051-nine-tails",
        "combine_tamamo 60%",
        "combine_tamamoo 60%",
        "14: no ability 'combine_tamamoo'; did you mean 'combine_tamamo'?"
    )]
    [InlineData("14051-nine-tails", "shot gift", "shto gift", "14: no word for combine_tamamo: 'shto'; did you mean 'shot'?")]
    [InlineData("14051-nine-tails", "shot gift", "shot gifts", "14: no shot 'gifts'; did you mean 'gift'?")]
    [InlineData("14051-nine-tails", "speed 1s", "speed 1000", "11: expected a time such as 1.2s, not '1000'")]
    [InlineData("14051-nine-tails", "attack speed dps", "attack sped dps", "8: no ability 'sped'; did you mean 'speed'?")]
    [InlineData("14051-nine-tails", "legendary", "legendry", "4: no grade 'legendry'; did you mean 'legendary'?")]
    [InlineData("14051-nine-tails", "legendary", "epic", "4: the number of such a card begins with 13")]
    [InlineData("14051-nine-tails", "ninetails", "tentails", "5: no part 'tentails'; did you mean 'ninetails'?")]
    [InlineData("14051-nine-tails", "runes  ", "ruins  ", "16: no ability 'ruins'; did you mean 'runes'?")]
    [InlineData("11001-spark-wren", "star_up_time 9s", "star_up_tme 9s", "14: no rune 'star_up_tme'; did you mean 'star_up_time'?")]
    [InlineData("11001-spark-wren", "look", "#look", "1: there is no line 'look'")]
    [InlineData("14041-curse-flautist", "deed ", "#deed ", "1: expected a line 'deed' that shows what the card does")]
    [InlineData(
        "14045-red-count",
        "drag 7",
        "darg 7",
        "16: expected 'at 7', 'CARD at 7 8', 'monsters at 20%', 'drag 7 to 8', 'skill' or '5s', not 'darg 7 to 8'"
    )]
    [InlineData("14045-red-count", "spark-wren at", "spark-wern at", "16: no card 'spark-wern'; did you mean 'spark-wren'?")]
    [InlineData("14045-red-count", "/ stars", "/ star", "17: expected a number, 'stars', 'hits' or 'kin' after /, not 'star'")]
    [InlineData("4002-frost-king", "speed   50", "sped   50", "9: no line 'sped'; did you mean 'speed'?")]
    [InlineData("1004-barkling", "2 crumbling", "2 crumblin", "12: no mob 'crumblin'; did you mean 'crumbling'?")]
    public void A_wrong_word_is_named_with_its_place_and_what_was_meant(string name, string right, string wrong, string fault)
    {
        var workshop = new Workshop(Root, path => Change(path, name, right, wrong));
        Assert.Contains($"{name}.txt:{fault}", workshop.Faults);
    }

    [Fact]
    public void A_new_rune_gets_a_number_of_its_own_and_moves_no_other()
    {
        const string Special = "\nspecial star_up_time 9s\nspecial_name Late Bird\nspecial_info Sleeps in.\n";
        var workshop = new Workshop(Root, static path => Change(path, "14051-nine-tails", "\nrunes", $"{Special}runes"));
        Assert.Empty(workshop.Faults);

        var changes = workshop.FindChanges().ToDictionary(static file => Path.GetFileName(file.Path), static file => file.Text);
        Assert.Equal(["en.txt", "item.json", "rune.json"], changes.Keys.Order());
        Assert.Contains("\nrune_name_140514,Late Bird\n", changes["en.txt"]);
        Assert.Contains("{\"id_rune\": 140514, \"id_card\": 14051, \"type\": 4", changes["rune.json"]);
        Assert.Equal(
            File.ReadAllLines(Path.Join(Root, "content/tables/rune.json")).Length + 1,
            changes["rune.json"].Count(static c => c == '\n')
        );
    }

    [Fact]
    public void Every_keyword_that_cards_know_can_be_written()
    {
        var written = File.ReadLines(Path.Join(Root, Workshop.Keywords)).Select(static line => line.Split(' ')[0]).ToHashSet();
        Assert.Empty(CardKeywords.Names.Concat(ActionKeywords.All.Keys).Concat(ConstCard.BuffNames).Except(written));
    }

    private static string Change(string path, string name, string right, string wrong)
    {
        var text = File.ReadAllText(path);
        return Path.GetFileNameWithoutExtension(path) == name ? text.Replace(right, wrong) : text;
    }

    private static string FindRoot()
    {
        var root = AppContext.BaseDirectory;
        while (!File.Exists(Path.Join(root, "Tiel.slnx")))
            root = Path.GetDirectoryName(root) ?? throw new DirectoryNotFoundException("The project's folder is not above the tests.");
        return root;
    }
}
