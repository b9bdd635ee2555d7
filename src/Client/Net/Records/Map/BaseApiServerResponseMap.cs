namespace Vorn.ApiServerResponseMap;

using System;
using System.Collections.Generic;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel;
using Vorn.Tiel.Http;

/// <summary>Takes the data of the server's answers.</summary>
public interface IApiServerResponseMap : IUpdatableFromJson;

/// <summary>Leads each piece of an answer's data to the record that it belongs to.</summary>
public abstract class BaseApiServerResponseMap : IApiServerResponseMap, IDisposable
{
    private readonly Dictionary<Type, ApiResponseObject> byClass = [];
    private readonly OrderedDictionary<string, ApiResponseObject> byKey = [];
    private readonly IDisposable login;

    /// <summary>The records that the map holds hear of logins through it; those that are read from an answer and dropped needn't.</summary>
    protected BaseApiServerResponseMap() =>
        login = MessageBroker
            .Default.Receive<OnSuccessLoginGameServer>()
            .Subscribe(message =>
            {
                foreach (var record in byKey.Values)
                    record.OnLogin(message.UserId);
            });

    /// <summary>The keys under which the server sends records, in the order in which they were registered.</summary>
    public IEnumerable<string> DataKeys => byKey.Keys;

    public T Get<T>()
        where T : ApiResponseObject =>
        byClass.TryGetValue(typeof(T), out var record)
            ? (T)record
            : throw new KeyNotFoundException($"Not found data with key({typeof(T).Name}).");

    /// <summary>The record of a data key; none when the client doesn't keep it.</summary>
    public ApiResponseObject? Find(string dataKey) => byKey.GetValueOrDefault(dataKey);

    /// <summary>Updates the records in the order of the data; then each tells that all are up to date. Unknown keys are passed over.</summary>
    public void UpdateFromJson(JsonData? json)
    {
        // Some servers write an empty object as an empty array.
        if (json is not ({ IsObject: true } or { IsArray: true, Count: 0 }))
            throw new JsonException("The data of an answer must be an object.");

        List<ApiResponseObject> updated = [];
        if (json.IsObject)
        {
            foreach (var (key, value) in json.Members)
            {
                if (!byKey.TryGetValue(key, out var record))
                    continue;

                record.UpdateFromJson(value);
                updated.Add(record);
            }
        }

        foreach (var record in updated)
            record.NotifySyncComplete();

        OnCompleteUpdateFromJson();
    }

    public virtual void Dispose()
    {
        login.Dispose();
        foreach (var record in byKey.Values)
            record.Dispose();

        byKey.Clear();
        byClass.Clear();
        GC.SuppressFinalize(this);
    }

    /// <summary>Registers the one record of its class.</summary>
    protected void Insert<T>(string dataKey, T record)
        where T : ApiResponseObject
    {
        if (!byClass.TryAdd(typeof(T), record))
            throw new ArgumentException($"Already exist key({typeof(T).Name}).");

        byKey.Add(dataKey, record);
    }

    protected void CreateAndInsert<T>(string dataKey)
        where T : ApiResponseObject, new() => Insert(dataKey, new T());

    protected virtual void OnCompleteUpdateFromJson() { }
}
