namespace Vorn.Tiel;

using System;
using System.IO;
using Vorn.CommonData;
using Vorn.Tiel.Platform;

/// <summary>Keeps whoever plays a trial apart from the player of this machine, and leaves nothing behind.</summary>
internal sealed class PassingFolder : IDisposable
{
    private readonly string path = Directory.CreateTempSubdirectory("tiel-trial-").FullName;
    private readonly string? before = Environment.GetEnvironmentVariable(UserFolder.Setting);

    public PassingFolder() => Environment.SetEnvironmentVariable(UserFolder.Setting, path);

    public void Dispose()
    {
        Environment.SetEnvironmentVariable(UserFolder.Setting, before);
        try
        {
            HeldFile.Await(() => Directory.Delete(path, true));
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // a sound that is still being made; the system clears such folders
        }
    }
}
