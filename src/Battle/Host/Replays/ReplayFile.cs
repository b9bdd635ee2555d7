namespace Vorn.Tiel.Host.Replay;

using System;
using System.IO;
using System.Text;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Exception;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;
using static Vorn.Tiel.Host.Replay.BaseReplayData;

/// <summary>Replays as files. Host and client replays share formats and rules, and differ in the first part of the extension.</summary>
internal static class ReplayFile
{
    private static readonly UTF8Encoding Utf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    public static string ToExtension(string prefix, SaveFormatType saveType) =>
        saveType switch
        {
            SaveFormatType.Bin => prefix + "bin",
            SaveFormatType.Base64 => prefix + "64",
            SaveFormatType.Json => prefix + "json",
            SaveFormatType.Text => prefix + "txt",
            _ => throw new ArgumentOutOfRangeException(nameof(saveType), saveType, null),
        };

    public static SaveFormatType ToSaveType(string prefix, string extension)
    {
        for (var type = SaveFormatType.Bin; type <= SaveFormatType.Text; type++)
        {
            if (extension == ToExtension(prefix, type))
                return type;
        }

        throw new ArgumentOutOfRangeException(nameof(extension), extension, null);
    }

    /// <returns>The path of the file.</returns>
    public static string Save(string fileName, string prefix, SaveFormatType saveType, Func<SaveFormatType, byte[]> write)
    {
        var path = Path.Combine(SaveDirPath, fileName);
        if (saveType is < SaveFormatType.Bin or > SaveFormatType.Text)
        {
            HostLogger.Log(LogLevel.Error, $"invalid save type: {saveType}");
            return path;
        }

        path += ToExtension(prefix, saveType);
        StoredFile.Write(path, write(saveType));
        return path;
    }

    /// <summary>Reads a replay, or logs why the file can't be played. Never fails.</summary>
    public static T? Load<T>(string filePath, string prefix, SaveFormatType saveType, Func<SaveFormatType, byte[], T?> read)
        where T : BaseReplayData
    {
        try
        {
            if (StoredFile.Read(filePath) is { } content)
                return read(saveType == SaveFormatType.Default ? ToSaveType(prefix, Path.GetExtension(filePath)) : saveType, content);

            HostLogger.Log(LogLevel.Error, $"File not exists. ({filePath})");
        }
        catch (Exception e)
        {
            HostLogger.LogException(e, $"File load failed.\n{e}", LogLevel.Error);
        }

        return null;
    }

    public static byte[] ToBytes(string text) => Utf8.GetBytes(text);

    public static string ToText(byte[] content) => Utf8.GetString(content);

    /// <summary>The lines of a text, whichever system wrote it.</summary>
    public static string[] ToLines(string text) => text.Split(["\r\n", "\n"], StringSplitOptions.None);

    /// <summary>A file may be well formed and yet hold no battle.</summary>
    public static GameSyncData CheckInitData(GameSyncData? initData) =>
        initData is { Player01: { Deck: not null, World: { Board: not null, Road: not null, Tower: not null } } }
            ? initData
            : throw new HostException("The file holds no battle.", -75068);
}
