namespace Vorn.ApiServerResponseMap;

using System;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <summary>A list that the server sends once and then changes entry by entry.</summary>
/// <remarks>
/// A change set names what to load, insert, update and delete, and is applied in that order whatever its own. A failure leaves applied what
/// came before it.
/// </remarks>
public abstract class AnnotatedList : ApiResponseObject
{
    protected AnnotatedList(RecordFile? file = null)
        : base(file) { }

    /// <summary>Passes over changes to entries that the list doesn't have, instead of failing.</summary>
    public bool IgnoreRaiseException { get; set; }

    public abstract void Insert(JsonData json);

    public abstract void Update(JsonData json);

    public abstract void Delete(JsonData json);

    public abstract void Clear();

    protected override void OnUpdateFromJson(JsonData? json)
    {
        if (IsNothing(json))
        {
            // What came from the device is gone by now.
            if (IsFirstUpdate)
                Clear();

            return;
        }

        if (!json.IsObject)
        {
            Log.Error($"-76002|AnnotatedList 에 적합하지 않은 Json 타입이 들어왔다.|{GetType().Name} - {json.ToJson()}");
            return;
        }

        if (json.Contains("@load"))
            Clear();

        Apply(json, "@load", Insert);
        Apply(json, "@insert", Insert);
        Apply(json, "@update", Update);
        Apply(json, "@delete", Delete);
    }

    protected override void OnChangeUser() => Clear();

    private void Apply(JsonData changes, string annotation, Action<JsonData> change)
    {
        if (changes.GetValue(annotation) is not { } entries)
            return;

        if (!entries.IsArray)
        {
            Log.Error($"AnnotatedList 의 annotation 에 적합하지 않은 Json 타입이 들어왔다.|{GetType().Name} - {changes.ToJson()}");
            return;
        }

        foreach (var entry in entries)
            change(entry ?? throw new JsonException($"{GetType().Name} can't take null for an entry."));
    }
}
