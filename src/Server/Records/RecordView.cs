namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Json;

/// <summary>
/// A record by the names and types that the list of records gives its values. It holds nothing itself: it reads and writes the JSON that is
/// kept and sent. What is missing there reads as 0, as an empty text or as an empty list.
/// </summary>
internal abstract class RecordView(RecordPlace place)
{
    /// <summary>Whether anything was ever written here.</summary>
    public bool Exists => place.Kept is not null;

    protected RecordPlace Place => place;

    /// <summary>The record in a JSON document of its own.</summary>
    public JsonData ToJson() => RecordPlace.Copy(place.Kept) ?? new JsonData(JsonType.Object);

    /// <summary>Puts the record into the answer as it stands.</summary>
    public void Tell() => place.Tell();

    /// <summary>Brings times back that lie in the future. Not for records with numbers as high as times.</summary>
    /// <param name="now">The present.</param>
    /// <param name="seconds">How far the clock was ahead.</param>
    public void TurnBack(int now, int seconds)
    {
        foreach (var name in place.Kept?.Members.Keys.ToArray() ?? [])
            if (place.GetInt(name) > now)
                place.Write(name, place.GetInt(name) - seconds);
    }

    /// <summary>Takes out what is of another type than it should be, as after damage to the disk.</summary>
    /// <returns>Whether all was in order.</returns>
    public bool Mend() => !Exists || MendValues();

    /// <inheritdoc cref="Mend"/>
    protected virtual bool MendValues() => true;
}
