namespace Vorn.Table;

using System;

/// <summary>A row was added under a key that the table already holds.</summary>
public sealed class AlreadyExistTableDataException(string? tableName, object key)
    : Exception($"Already exist table data with key({key}) in ({tableName})");

/// <summary>A row that must exist is missing.</summary>
public sealed class NotFoundTableDataException(string? tableName, object key)
    : Exception($"Not found table data with key({key}) in ({tableName})");

/// <summary>A table class was registered twice.</summary>
public sealed class AlreadyExistTableException(Type tableType) : Exception($"Already exist table ({tableType.FullName}) in table map");

/// <summary>No table of the registry has this name, or this class has no name there.</summary>
public sealed class InvalidTableNameException : Exception
{
    public InvalidTableNameException(string? tableName)
        : base($"Not found field ({tableName}) in table map") { }

    public InvalidTableNameException(Type tableType)
        : base($"Not found field with {tableType.FullName} Type in table map") { }
}

/// <summary>The registry holds no table of this class.</summary>
public sealed class InvalidTableTypeException(Type tableType) : Exception($"Not found table ({tableType.FullName}) in table map");
