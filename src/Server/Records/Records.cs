namespace Vorn.Tiel.Server;

using Vorn.CommonData.Json;
using Vorn.Tiel.Api;

/// <summary>All records of somebody, in the shape in which they are written down and clients read them.</summary>
internal sealed class Records(JsonData state) : RecordPlace
{
    public JsonData State => state;

    /// <summary>The answer to the player themselves, while one is being given.</summary>
    public ApiAnswer? Answer { get; set; }

    /// <summary>Whether something changed since this was last set to false.</summary>
    public bool IsChanged { get; set; }

    internal override JsonData Kept => state;

    internal override void Tell()
    {
        foreach (var (name, record) in state.Members)
            Answer?.Data[name] = record;
    }

    internal override JsonData Open() => state;

    internal override JsonData? OpenAnswer() => Answer?.Data;

    internal override void MarkChanged() => IsChanged = true;
}
