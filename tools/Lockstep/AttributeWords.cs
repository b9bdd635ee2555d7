namespace Vorn.Tiel.Host.Lockstep;

using System.Runtime.CompilerServices;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;

/// <summary>The words of keywords.txt that make up a card: those of its own attributes, and of all that these name.</summary>
internal static class AttributeWords
{
    private const string Keywords = "../../src/Battle/Tables/Constants/Cards/Keywords/keywords.txt";

    /// <summary>Which of the columns x1 to x6 hold an attribute, by word.</summary>
    private static readonly Lazy<Dictionary<string, bool[]>> Columns = new(ReadColumns);

    /// <summary>All that battles understand.</summary>
    public static IEnumerable<string> Known => ActionKeywords.All.Keys.Concat(CardKeywords.Names).Union(ConstCard.BuffNames);

    public static IEnumerable<string> Find(int idCard, RuleType rule)
    {
        var attributes = new HashSet<int>();
        foreach (var id in Tables.Card[idCard].AttrEnumerable(rule))
            Add(attributes, id);
        return attributes.Select(id => Tables.CardAttr[id].type);
    }

    /// <summary>Attributes may name each other.</summary>
    private static void Add(HashSet<int> attributes, int id)
    {
        if (id == 0 || !attributes.Add(id))
            return;

        var row = Tables.CardAttr[id];
        int[] columns = [row.x1, row.x2, row.x3, row.x4, row.x5, row.x6];
        foreach (var (column, holdsAttribute) in columns.Zip(Columns.Value[row.type]))
        {
            if (holdsAttribute)
                Add(attributes, column);
        }
    }

    private static Dictionary<string, bool[]> ReadColumns() =>
        File.ReadLines(Path.Join(Path.GetDirectoryName(Here()), Keywords))
            .Select(line => line.Split('#', '|')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Where(words => words.Length > 0)
            .ToDictionary(
                words => words[0],
                words => Array.ConvertAll(words[2..], word => word.EndsWith(":ability", StringComparison.Ordinal))
            );

    private static string Here([CallerFilePath] string path = "") => path;
}
