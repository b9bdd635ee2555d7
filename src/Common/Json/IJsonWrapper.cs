namespace Vorn.CommonData.Json;

/// <summary>A document node that the mapper fills while it reads, and that writes itself.</summary>
public interface IJsonWrapper
{
    /// <summary>Turns the node into an empty value of this type; a node that has the type already stays as it is.</summary>
    void SetJsonType(JsonType type);

    void SetInt(int value);
    void SetLong(long value);
    void SetSingle(float value);
    void SetDouble(double value);
    void SetString(string value);
    void SetBoolean(bool value);

    /// <summary>Adds a member of an object or replaces its value; JSON null is no node.</summary>
    void SetMember(string name, IJsonWrapper? value);

    /// <summary>Appends an item to an array; JSON null is no node.</summary>
    void AddItem(IJsonWrapper? item);

    void ToJson(JsonWriter writer);
}
