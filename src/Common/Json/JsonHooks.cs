namespace Vorn.CommonData.Json;

/// <summary>Reads itself from a document instead of member by member, where it is the type of a field.</summary>
public interface IJsonCustomReader
{
    void FromJsonData(JsonData? data);
}

/// <summary>Is written as a document of its own making.</summary>
public interface IJsonCustomWriter
{
    JsonData? ToJson();
}

/// <summary>Stays where it is when JSON null is read into it, and is told so. An empty array counts as null here.</summary>
public interface INullImplement
{
    void SetNull();
}
