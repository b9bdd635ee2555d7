// Says what each level of each card that players can own changes, in duels, in pairs and in the window "Level up!", and which of them bring nothing:
//     dotnet run --project tools/Worth [-- CARD …]
using System.Globalization;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Settings;
using Vorn.Tiel.Worth;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var only = args.Select(int.Parse).ToHashSet();
var tables = new TableFacade(new TableSetting("", CacheSetting.Instance.KEY_128), null!);
ContentTables.Fill(tables.GetTableMap());
Tables.Replace((TableMap)tables.GetTableMap());
var names = File.ReadLines(Path.Join(AppContext.BaseDirectory, "content/texts/en.txt"))
    .Select(static line => line.Split(',', 2))
    .Where(static text => text[0].StartsWith("card_name_", StringComparison.Ordinal))
    .ToDictionary(static text => text[0], static text => text[1]);

var cards = CardWorth.FindAll(tables).Where(worth => only.Count == 0 || only.Contains(worth.Card.id_card)).ToArray();
foreach (var worth in cards)
{
    Console.WriteLine($"{worth.Card.id_card} {names[worth.Card.sid_name]}, levels {worth.Levels[0]} to {worth.Levels[^1]}");
    Print("window", worth.Shown);
    Print("duels", worth.InDuels);
    Print("pairs", worth.InPairs);
}

string[] faults = [.. cards.SelectMany(static worth => worth.FindFaults())];
Console.WriteLine(faults.Length == 0 ? "\nEvery level brings something." : $"\n{string.Join('\n', faults)}");
return faults.Length == 0 ? 0 : 1;

// What several numbers have in common, as both attacks of a card their damage, is said once.
static void Print(string place, Growth[] numbers)
{
    foreach (var number in numbers.GroupBy(static number => string.Join("  ", number.Values), static number => number.Name))
        Console.WriteLine($"    {place, -7} {number.MinBy(static name => name.Length)}: {number.Key}");
}
