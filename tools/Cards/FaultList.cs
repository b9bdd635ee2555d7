namespace Vorn.Tiel.Cards;

/// <summary>What is wrong, with the place where it stands.</summary>
internal sealed class FaultList
{
    public List<string> Faults { get; } = [];

    public void Add(string file, int line, string what) => Faults.Add($"{file}:{line}: {what}");

    /// <summary>A line that can't be read is reported; those after it still count.</summary>
    public void Try(Line line, Action read)
    {
        try
        {
            read();
        }
        catch (FormatException e)
        {
            Add(line.File, line.Number, e.Message);
        }
    }
}
