namespace Vorn.Table;

using System;

/// <summary>A table has no file yet.</summary>
public sealed class NotFoundTableFileException(string? tableName) : Exception($"Not found table file ({tableName}).");
