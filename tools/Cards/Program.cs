// Writes what the game reads about cards and mobs from content/cards and content/mobs, which say how it is done.
// Run it from the repository's root: dotnet run --project tools/Cards
using Vorn.Table;
using Vorn.Tiel.Cards;

var workshop = new Workshop(Directory.GetCurrentDirectory());
workshop.Faults.ForEach(Console.WriteLine);
if (workshop.Faults.Count > 0)
{
    Console.WriteLine($"Faults: {workshop.Faults.Count}. Nothing is written.");
    return 1;
}

foreach (var (path, text) in workshop.FindChanges())
{
    File.WriteAllText(path, text);
    Console.WriteLine($"{path} is written anew.");
}

List<string> others = [.. workshop.FindMissingTexts(), .. ContentCheck.Run("content/tables")];
others.ForEach(Console.WriteLine);
Console.WriteLine(others.Count > 0 ? $"Faults in tables and texts: {others.Count}." : "The game has what the files say.");
return others.Count > 0 ? 1 : 0;
