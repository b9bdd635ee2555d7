namespace Vorn.CommonData.Json;

/// <summary>Takes its state from a document.</summary>
public interface IUpdatableFromJson
{
    void UpdateFromJson(JsonData? json);
}

/// <summary>Can be saved as a document.</summary>
public interface ISavableToJson
{
    JsonData? ToJsonData();
}

/// <summary>Can be saved as JSON text that it writes itself.</summary>
public interface ISavableToJsonString
{
    string ToJsonString();
}
