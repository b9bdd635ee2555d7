namespace Vorn.Table;

using System;
using Vorn.CommonData.Json;

/// <summary>A value in a table's JSON is not the array or object that belongs there.</summary>
public sealed class InvalidJsonTypeException : Exception
{
    public InvalidJsonTypeException(string message)
        : base(message) { }

    public InvalidJsonTypeException(JsonData? value, JsonType expected)
        : base($"Json data is not {expected}.({value?.ToJson() ?? "null"})") { }
}

/// <summary>A table's JSON lacks a member.</summary>
public sealed class NotFoundJsonKeyException(JsonData? json, string key)
    : Exception($"Not found json key({key} in {json?.ToJson() ?? "null"}");

/// <summary>A member that must have a value is null.</summary>
public sealed class JsonNullValueException(JsonData json, string key) : Exception($"Json value with key({key}) is null. ({json.ToJson()})");

/// <summary>A second reader was registered for a row type.</summary>
public sealed class AlreadyExistTableSchemaUpdaterException(Type rowType)
    : Exception($"Already exist table scheme updater.({rowType.FullName})");

/// <summary>No reader is registered for a row type.</summary>
public sealed class InvalidTableSchemeUpdaterType(Type rowType) : Exception($"Not found table scheme updater ({rowType.FullName})");

/// <summary>The reader registered for a row type reads rows with other keys.</summary>
public sealed class NotFoundTableSchemeUpdaterException(Type rowType) : Exception($"Not found TableSchemeUpdater of ({rowType.FullName})");
