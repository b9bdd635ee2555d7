namespace Vorn.ApiServerResponseMap;

using System;
using System.IO;
using R3;
using Vorn.Tiel.Platform;

/// <content>
/// Some records are kept on the device, so that the server needn't send them again. They are read as soon as a player has logged in, and
/// written after the first answer.
/// </content>
public abstract partial class ApiResponseObject
{
    private readonly Subject<bool> onReadComplete = new();
    private readonly RecordFile? file;
    private int? player;

    protected ApiResponseObject(RecordFile? file = null) => this.file = file;

    /// <summary>Whether the record is kept on the device.</summary>
    public bool IsCached => file is not null;

    /// <summary>Tells after the first login whether the record came back from the device.</summary>
    public Observable<bool> OnReadCacheFileComplete => onReadComplete;

    /// <summary>Saves the record as it is now. Nothing is written before a login, or without a text to write.</summary>
    protected void WriteCacheFile()
    {
        if (file?.UserId is null || OnWriteCacheFile() is not { Length: > 0 } text)
            return;

        try
        {
            file.Write(text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The game goes on without the file: an old one would be taken for the present state.
            Log.Exception(e);
            DeleteCacheFile();
        }
    }

    protected void DeleteCacheFile()
    {
        try
        {
            file?.Delete();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Exception(e);
        }
    }

    /// <summary>Restores the record from the text that it wrote. It may fail.</summary>
    /// <returns>Whether the record has come back.</returns>
    protected virtual bool OnReadCacheFile(string text) => false;

    /// <summary>The text to keep.</summary>
    protected virtual string? OnWriteCacheFile() => null;

    /// <summary>Forgets what belongs to the player before.</summary>
    protected virtual void OnChangeUser() { }

    /// <summary>A player has logged in, perhaps another one than before.</summary>
    internal void OnLogin(int userId)
    {
        if (player is { } before && before != userId)
            OnChangeUser();

        player = userId;
        if (file != null)
            Restore(file, userId);
    }

    private void Restore(RecordFile file, int userId)
    {
        IsFirstUpdate = true;
        file.Open(userId);
        onReadComplete.OnNext(TryRestore(file));
        onReadComplete.OnCompleted();
    }

    private bool TryRestore(RecordFile file)
    {
        try
        {
            return ReadCacheFile(file) is { Length: > 0 } text && OnReadCacheFile(text);
        }
        catch (Exception e)
        {
            Log.Exception(e);
            return false;
        }
    }

    private string ReadCacheFile(RecordFile file)
    {
        try
        {
            return file.Read();
        }
        catch (Exception e)
        {
            Log.Exception(e);
            DeleteCacheFile();
            return "";
        }
    }

    private void DisposeCache() => onReadComplete.Dispose();
}
