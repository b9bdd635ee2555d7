namespace Vorn.CommonData.Json;

using System;

/// <summary>JSON text, or a document, is not what the reader, the mapper or a getter needs.</summary>
public sealed class JsonException(string message) : Exception(message);
