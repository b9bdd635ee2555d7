namespace Vorn.Tiel.Replay;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.Tiel.Host.Replay;
using Vorn.Tiel.Platform;

/// <summary>Which recorded battles the viewer lists.</summary>
public sealed class ReplayInfoController(Preferences preferences)
{
    private const string BasePathKey = "_ReplayBasePath_";

    public string BasePath
    {
        get => preferences.GetText(BasePathKey, BaseReplayData.SaveDirPath);
        set => preferences.Set(BasePathKey, value);
    }

    /// <summary>Whole battles, written by who computed them.</summary>
    public bool Host { get; set; } = true;

    /// <summary>What one player's device received.</summary>
    public bool Client { get; set; }

    public IEnumerable<string> FindFiles() => FindFiles(BasePath, Host, Client);

    /// <summary>The newest first.</summary>
    public static IEnumerable<string> FindFiles(string folder, bool ofHosts, bool ofClients) =>
        Directory.Exists(folder)
            ? new DirectoryInfo(folder)
                .GetFiles("*", new EnumerationOptions()) // none of a folder that may not be read
                .Where(file => ofHosts && IsHostReplay(file.Name) || ofClients && IsClientReplay(file.Name))
                .OrderByDescending(static file => file.LastWriteTimeUtc)
                .Select(static file => file.FullName)
            : [];

    public static bool IsHostReplay(string file) => Path.GetExtension(file).StartsWith(".hrpl_", StringComparison.Ordinal);

    public static bool IsClientReplay(string file) => Path.GetExtension(file).StartsWith(".crpl_", StringComparison.Ordinal);
}
