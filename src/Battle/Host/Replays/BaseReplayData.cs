namespace Vorn.Tiel.Host.Replay;

using System.IO;

/// <summary>
/// A recorded battle. It names the tables and the rules that it was played with, for with others it would go differently.
/// </summary>
public abstract class BaseReplayData
{
    /// <summary>Written into every replay, and required of every one that is read.</summary>
    public const int ReplayVersion = 22;

    /// <summary>How a replay is written: small, small as text, or readable.</summary>
    public enum SaveFormatType
    {
        /// <summary>Only for loading: the file's extension decides.</summary>
        Default = 0,
        Bin = 1,
        Base64 = 2,
        Json = 3,
        Text = 4,
    }

    /// <summary>Of all tables. The application sets both hashes once its tables are loaded.</summary>
    public static string ClientMainHash { get; set; } = "hash";

    /// <summary>Of the tables that battles read.</summary>
    public static string HostMainHash { get; set; } = "hash";

    public static int HostRevision => Utils.HostRevision.GetRevision();

    public static string SaveDirPath { get; set; } = Path.GetFullPath("replay");

    public string SavedClientMainHash { get; protected set; } = ClientMainHash;
    public string SavedHostMainHash { get; protected set; } = HostMainHash;
    public int SavedHostRevision { get; protected set; } = HostRevision;

    /// <summary>Whose side is shown to a user.</summary>
    public abstract int GetIdUser(int idUser);
}
