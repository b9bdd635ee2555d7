namespace Vorn.Tiel.Server;

using Vorn.CommonData.Json;

/// <content>The notes stand in a document of their own.</content>
internal sealed partial class PlayerNotes(JsonData state) : Records(state)
{
    private Records Records => this;
}
