namespace Vorn.CommonData.Json;

/// <summary>What a <see cref="JsonReader"/> stands on.</summary>
public enum JsonToken
{
    None,
    ObjectStart,
    PropertyName,
    ObjectEnd,
    ArrayStart,
    ArrayEnd,
    Int,
    Long,
    ULong,
    Double,
    String,
    Boolean,
    Null,
}
