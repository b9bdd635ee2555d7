namespace Vorn.Tiel.Server;

using Vorn.CommonData.Json;

/// <summary>What the server keeps of a player and their client isn't told.</summary>
internal sealed partial class PlayerNotes(JsonData state)
{
    public bool IsChanged
    {
        get => Records.IsChanged;
        set => Records.IsChanged = value;
    }

    private Records Records { get; } = new(state);

    /// <inheritdoc cref="Player.Mend"/>
    public bool Mend() => MendRecords();

    public JsonData ToJson() => Records.State;
}
