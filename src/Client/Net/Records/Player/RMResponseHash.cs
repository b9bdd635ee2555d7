namespace Vorn.Tiel.ApiServerResponseMap;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <summary>Which state of a record the server has sent last. The server leaves out of its answer what the client still holds.</summary>
public sealed class ResponseHashSchema : IAnnotatedListSchema<string>
{
    /// <summary>The record's data key.</summary>
    public string key_path = "";

    /// <summary>None when the client lacks the record's data.</summary>
    public string? hash;

    public string GetKey() => key_path;

    public string GetKeyFromJson(JsonData json) => json.GetString("key_path") ?? "";

    public void UpdateFromJson(JsonData? json)
    {
        if (json is null)
            return;

        key_path = GetKeyFromJson(json);
        json.TryGetString("hash", ref hash);
    }

    public JsonData ToJsonData() => new() { ["key_path"] = key_path, ["hash"] = hash };

    public void Dispose() { }
}

/// <inheritdoc cref="ResponseHashSchema"/>
public sealed class RMResponseHash(RecordFile? file, BaseApiServerResponseMap map) : AnnotatedList<ResponseHashSchema, string>(file)
{
    /// <summary>
    /// Reads the hashes, then waits for the records that they belong to: these read their own files after this one. The server must not
    /// take for held what did not come back.
    /// </summary>
    protected override bool OnReadCacheFile(string text)
    {
        if (!base.OnReadCacheFile(text))
            return false;

        Dictionary<string, bool> restored = [];
        List<Observable<bool>> reports = [];
        foreach (var key in Container.Keys)
        {
            if (map.Find(key) is not { } record)
                Log.Warning($"[{key}] 이름을 가진 필드가 ServerResponseMap에 없다.");
            else if (record.IsCached)
                reports.Add(record.OnReadCacheFileComplete.Do(isRestored => restored[key] = isRestored));
        }

        Observable.Merge(reports).Subscribe(static _ => { }, _ => CleanUp(restored));
        return true;
    }

    private void CleanUp(Dictionary<string, bool> restored)
    {
        foreach (var entry in this.ToArray())
        {
            if (!restored.TryGetValue(entry.key_path, out var isRestored))
                Remove(entry.key_path);
            else if (!isRestored)
                entry.hash = null;
        }
    }
}
