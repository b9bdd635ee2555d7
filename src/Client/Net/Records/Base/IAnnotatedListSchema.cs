namespace Vorn.ApiServerResponseMap;

using System;
using Vorn.CommonData.Json;

/// <summary>An entry of a list that the server changes entry by entry.</summary>
public interface IAnnotatedListSchema<out TK> : IUpdatableFromJson, ISavableToJson, IDisposable
{
    TK GetKey();

    /// <summary>The key of another entry, as the server writes it. The entry that is asked plays no part.</summary>
    TK GetKeyFromJson(JsonData json);

    /// <summary>Only lists that are kept on the device write their entries.</summary>
    JsonData? ISavableToJson.ToJsonData() => throw new NotSupportedException($"{GetType().Name} is never saved.");
}

/// <inheritdoc/>
public interface IAnnotatedListSchema<TK1, TK2> : IAnnotatedListSchema<(TK1, TK2)>;

/// <inheritdoc/>
public interface IAnnotatedListSchema<TK1, TK2, TK3> : IAnnotatedListSchema<(TK1, TK2, TK3)>;
