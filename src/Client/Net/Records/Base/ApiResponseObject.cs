namespace Vorn.ApiServerResponseMap;

using System;
using System.Diagnostics.CodeAnalysis;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

public interface IApiResponseObject : IUpdatableFromJson, IDisposable;

/// <summary>The client's copy of one piece of what the server knows. It follows the answers of the server.</summary>
public abstract partial class ApiResponseObject : IApiResponseObject
{
    private readonly ReactiveProperty<bool> initComplete = new(false);
    private readonly Subject<Unit> onSyncComplete = new();
    private readonly Subject<Unit> onPreUpdateFromJson = new();

    /// <summary>True from the first update on.</summary>
    public ReadOnlyReactiveProperty<bool> InitComplete => initComplete;

    /// <summary>Tells once that the first update is over, also to those who ask later.</summary>
    public Observable<Unit> OnInitComplete => initComplete.Where(static isComplete => isComplete).AsUnitObservable().Take(1);

    /// <summary>An answer that changed this record has been taken over whole, all other records included.</summary>
    public Observable<Unit> OnSyncComplete => onSyncComplete;

    /// <summary>An update begins; the record holds its old state.</summary>
    public Observable<Unit> OnPreUpdateFromJson => onPreUpdateFromJson;

    /// <summary>Whether no update has come since the start or the last login: the next one tells the whole state.</summary>
    protected bool IsFirstUpdate { get; private set; } = true;

    public void UpdateFromJson(JsonData? json)
    {
        onPreUpdateFromJson.OnNext(Unit.Default);
        OnUpdateFromJson(json);
        if (IsFirstUpdate)
            WriteCacheFile();

        IsFirstUpdate = false;
        initComplete.Value = true;
    }

    public void NotifySyncComplete() => onSyncComplete.OnNext(Unit.Default);

    public void Dispose()
    {
        DisposeCache();
        initComplete.Dispose();
        onSyncComplete.Dispose();
        onPreUpdateFromJson.Dispose();
        OnDispose();
        GC.SuppressFinalize(this);
    }

    protected abstract void OnUpdateFromJson(JsonData? json);

    protected abstract void OnDispose();

    /// <summary>
    /// Whether there is an object to read. None and an empty array, which some servers write for an empty object, change nothing; anything
    /// else is a fault.
    /// </summary>
    protected bool CheckParsableJsonObjectType([NotNullWhen(true)] JsonData? json)
    {
        if (json is { IsObject: true })
            return true;

        if (!IsNothing(json))
            Log.Error($"-76006|{GetType().Name} 에 적합하지 않은 Json 타입이 들어왔다.| {json!.ToJson()}");

        return false;
    }

    protected static bool IsNothing([NotNullWhen(false)] JsonData? json) => json is null or { IsArray: true, Count: 0 };
}
