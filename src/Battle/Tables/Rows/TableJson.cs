namespace Vorn.Table;

using Vorn.CommonData.Json;

internal static class TableJson
{
    /// <summary>A member that must be there and have a value.</summary>
    public static JsonData GetRequired(this JsonData? json, string key)
    {
        JsonData? member = null;
        if (json?.TryGetMember(key, out member) != true)
            throw new NotFoundJsonKeyException(json, key);

        return member ?? throw new JsonNullValueException(json, key);
    }
}
