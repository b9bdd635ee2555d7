namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

public enum EServerCacheState
{
    Unknown = 0,
    ExistInServer = 1,
    NotExistInServer = 2,
}

/// <summary>One thing that the client remembers for its player, here and on the server.</summary>
public interface IServerCacheData : ISavableToJsonString
{
    EServerCacheType Type { get; }

    /// <summary>Rises with every change; 0 before the first.</summary>
    int Version { get; }

    /// <summary>What the server is known to have.</summary>
    int ServerVersion { get; }

    /// <summary>Takes what this device has or what the server has, whichever is newer. The server's wins a tie.</summary>
    void Init(UserFolder userFolder, int userId, RMServerCacheList serverList);

    /// <param name="version">The version that the server has got. There may be a newer one by now.</param>
    void MarkAsSynced(int version);
}

/// <inheritdoc cref="IServerCacheData"/>
/// <typeparam name="T">What is remembered.</typeparam>
public abstract class ServerCacheData<T>(EServerCacheType type) : IServerCacheData, IUpdatableFromJson
    where T : class, IUpdatableFromJson, ISavableToJson, new()
{
    private CacheFileReference? fileReference;

    public EServerCacheType Type => type;

    public int Version { get; private set; }

    public int ServerVersion { get; private set; }

    public EServerCacheState ExistInServer { get; private set; }

    protected T InnerData { get; } = new();

    public void Init(UserFolder userFolder, int userId, RMServerCacheList serverList)
    {
        (Version, ServerVersion) = (0, 0);
        fileReference = new CacheFileReference(userFolder.Path, userId, type.ToString());
        ReadFile(fileReference);

        if (!serverList.Container.TryGetValue(type.ToString(), out var entry))
        {
            ExistInServer = EServerCacheState.NotExistInServer;
            return;
        }

        if (entry.Data.JsonData is not { } held)
            return;

        ServerVersion = GetVersionFromJson(held);
        ExistInServer = ServerVersion < 1 ? EServerCacheState.NotExistInServer : EServerCacheState.ExistInServer;
        if (ServerVersion > 0 && ServerVersion >= Version)
            UpdateFromJson(held);
    }

    public void MarkAsSynced(int version) => (ServerVersion, ExistInServer) = (version, EServerCacheState.ExistInServer);

    public string ToJsonString() => new JsonData { ["version"] = Version, ["data"] = InnerData.ToJsonData() }.ToJson();

    public void UpdateFromJson(JsonData? json)
    {
        InnerData.UpdateFromJson(json?.GetValue("data"));
        Version = GetVersionFromJson(json);
    }

    protected static int GetVersionFromJson(JsonData? json)
    {
        var version = 0;
        json?.TryGetInt("version", ref version);
        return version;
    }

    /// <summary>Keeps a change on this device. It goes to the server with the next request.</summary>
    protected void Save()
    {
        Version++;
        fileReference?.Write(ToJsonString());
    }

    /// <summary>Changes a value and saves, unless it is that value already.</summary>
    protected void Set<TValue>(R3.ReactiveProperty<TValue> property, TValue value)
    {
        if (EqualityComparer<TValue>.Default.Equals(property.Value, value))
            return;

        property.Value = value;
        Save();
    }

    /// <summary>A file that can't be read counts as missing: the server's copy is there to take its place.</summary>
    private void ReadFile(CacheFileReference file)
    {
        try
        {
            if (file.Read() is not { Length: > 0 } text)
                return;

            UpdateFromJson(VornJsonMapper.ToObject(text));
            if (Version == 0)
                file.Delete();
        }
        catch (Exception e)
        {
            Log.Error($"What this device remembered as {type} can't be read: {e.Message}");
        }
    }
}
