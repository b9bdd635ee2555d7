namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.IO;
using System.Threading;
using Vorn.CommonData;
using Vorn.CommonData.Json;

/// <summary>
/// Small things that this device remembers from one run to the next: texts and numbers by key. Changes reach the file within a second,
/// the last ones with <see cref="Dispose"/>. Any thread may use it.
/// </summary>
public sealed class Preferences : IDisposable
{
    private static readonly TimeSpan WriteDelay = TimeSpan.FromSeconds(1);

    private readonly string file;
    private readonly JsonData values;
    private readonly Timer timer;
    private readonly Lock access = new();
    private readonly Lock writing = new();
    private bool isChanged;

    /// <summary>Something came or went, such as the guest of this device: the file's copy has to know it, too, or it would bring back another player.</summary>
    private bool concernsCopy;
    private bool hasFailed;

    public Preferences(string file)
    {
        this.file = file;
        var isKept = CopiedFile.Exists(file);
        values = CopiedFile.Read(file, ReadObject) is { } known ? Complete(known) : new JsonData(JsonType.Object);
        AreLost = isKept && values.Count == 0;
        timer = new Timer(_ => Write());
    }

    /// <summary>Whether there were some, and neither they nor their copy can be read.</summary>
    public bool AreLost { get; }

    public string GetText(string key, string otherwise = "") => Find(key) is { IsString: true } value ? value.GetString() : otherwise;

    public int GetInt(string key, int otherwise = 0) => Find(key) is { IsInt: true } value ? value.GetInt() : otherwise;

    public float GetFloat(string key, float otherwise = 0) => Find(key) is { IsSingle: true } value ? value.GetSingle() : otherwise;

    public void Set(string key, string value) => Change(key, value);

    public void Set(string key, int value) => Change(key, value);

    public void Set(string key, float value) =>
        Change(key, float.IsFinite(value) ? value : throw new ArgumentException($"The preference \"{key}\" cannot be {value}."));

    public void Remove(string key) => Change(key, null);

    public void Dispose()
    {
        timer.Dispose();
        Write();
    }

    private static JsonData? ReadObject(string text) => VornJsonMapper.ToObject(text) is { IsObject: true } values ? values : null;

    /// <summary>What was lost or became something else since the last change comes back. What was removed on purpose is null.</summary>
    private JsonData Complete(JsonData known)
    {
        foreach (var (key, before) in CopiedFile.ReadCopy(file, ReadObject)?.Members ?? new Dictionary<string, JsonData?>())
            if (!known.TryGetMember(key, out var value) || (value is not null && before is not null && value.JsonType != before.JsonType))
                known[key] = before;
        return known;
    }

    private JsonData? Find(string key)
    {
        lock (access)
            return values.TryGetMember(key, out var value) ? value : null;
    }

    private void Change(string key, JsonData? value)
    {
        lock (access)
        {
            concernsCopy |= Find(key) is null != value is null;
            values[key] = value;
            if (!isChanged)
                timer.Change(WriteDelay, Timeout.InfiniteTimeSpan);
            isChanged = true;
        }
    }

    private void Write()
    {
        lock (writing) // first, so that no older state follows a newer one
        {
            string text;
            bool twice;
            lock (access)
            {
                if (!isChanged)
                    return;

                (isChanged, twice, concernsCopy) = (false, concernsCopy, false);
                text = values.ToJson();
            }

            try
            {
                CopiedFile.Write(file, text);
                if (twice)
                    CopiedFile.Write(file, text); // the copy is what the file held before
                hasFailed = false;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                if (!hasFailed)
                    Log.Warning($"The preferences could not be saved ({e.Message}). Free some space, or make {file} writable.");
                hasFailed = true;
                lock (access)
                {
                    (isChanged, concernsCopy) = (true, concernsCopy || twice);
                    timer.Change(WriteDelay, Timeout.InfiniteTimeSpan);
                }
            }
        }
    }
}
