namespace Vorn.Tiel.Cards;

using System.Text;

/// <summary>A row of a table, as its file has it: a line without columns that are 0 or empty.</summary>
internal sealed class Row
{
    private readonly StringBuilder columns = new();

    public Row Add(string column, int value) => value == 0 ? this : Append(column, $"{value}");

    public Row Add(string column, string value) => value == "" ? this : Append(column, $"\"{value}\"");

    public override string ToString() => $"{{{columns}}}";

    /// <summary>A table's file.</summary>
    public static string Join(IEnumerable<object> rows) => $"[\n{string.Join(",\n", rows)}\n]\n";

    private Row Append(string column, string value)
    {
        columns.Append(columns.Length == 0 ? "" : ", ").Append($"\"{column}\": {value}");
        return this;
    }
}
