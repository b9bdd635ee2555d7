namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.IO;
using Vorn.CommonData;

/// <summary>The folder in which the game keeps what belongs to its player.</summary>
public sealed class UserFolder
{
    /// <summary>The environment setting that names another folder: for tests, and for a second player on one machine.</summary>
    public const string Setting = "TIEL_HOME";

    /// <summary>What was found holds for the whole run: a part of the player's things here and another there would be lost.</summary>
    private static readonly Dictionary<string, UserFolder> Found = [];

    private UserFolder(string path, string wanted, string? problem = null) => (Path, Wanted, Problem) = (path, wanted, problem);

    public string Path { get; }

    /// <summary>Where the folder should be: somewhere else if there is a problem.</summary>
    public string Wanted { get; }

    /// <summary>Why nothing can be kept beyond this run, if it is so.</summary>
    public string? Problem { get; }

    /// <summary>Holds the <see cref="Platform.Preferences"/>.</summary>
    public string Preferences => GetPreferences(Path);

    /// <summary>Finds the folder and makes sure that it can be read and written; otherwise the game goes on in a temporary one.</summary>
    public static UserFolder Open() => Open(Environment.GetEnvironmentVariable(Setting));

    public static UserFolder Open(string? chosen)
    {
        var path = string.IsNullOrWhiteSpace(chosen) ? UsualPath() : System.IO.Path.GetFullPath(chosen);
        lock (Found)
            return Found.TryGetValue(path, out var known) ? known : Found[path] = Find(path, isChosen: !string.IsNullOrWhiteSpace(chosen));
    }

    private static UserFolder Find(string path, bool isChosen)
    {
        try
        {
            if (!isChosen || !Directory.Exists(path)) // what somebody has chosen may be there for other things, too
                PrivateFolder.Create(path);
            var probe = System.IO.Path.Combine(path, System.IO.Path.GetRandomFileName());
            using (new FileStream(probe, FileMode.CreateNew, FileAccess.Write, FileShare.None, 1, FileOptions.DeleteOnClose)) { }
            if (File.Exists(GetPreferences(path)))
                HeldFile.Await(() => File.OpenRead(GetPreferences(path))).Dispose(); // it is another user's if the game has run as that one
            return new UserFolder(path, path);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            var problem =
                $"Settings and progress will be lost when the game ends, because the folder {path} cannot be used ({e.Message.TrimEnd('.')}). "
                + $"Make it and all in it your own, or set {Setting} to another folder.";
            Log.Warning(problem);
            return new UserFolder(CreatePassing(), path, problem);
        }
    }

    private static string GetPreferences(string folder) => System.IO.Path.Join(folder, "preferences.json");

    /// <summary>Goes when the program ends.</summary>
    private static string CreatePassing()
    {
        var path = Directory.CreateTempSubdirectory("tiel-").FullName;
        AppDomain.CurrentDomain.ProcessExit += (_, _) =>
        {
            try
            {
                HeldFile.Await(() => Directory.Delete(path, recursive: true));
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                // The system clears such folders, too.
            }
        };
        return path;
    }

    private static string UsualPath()
    {
        var data = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        return System.IO.Path.Combine(System.IO.Path.GetFullPath(data.Length > 0 ? data : "."), "Tiel");
    }
}
