namespace Vorn.Tiel;

using System;
using System.IO;
using System.Linq;

/// <summary>Somebody who has every file of a folder open, as a backup or a virus scanner might: meanwhile nobody can change them.</summary>
internal sealed class Reader(string folder) : IDisposable
{
    private readonly FileStream[] open =
    [
        .. Directory
            .GetFiles(folder, "*", SearchOption.AllDirectories)
            .Select(static path => new FileStream(path, FileMode.Open, FileAccess.Read, FileShare.Read)),
    ];

    public void Dispose()
    {
        foreach (var file in open)
            file.Dispose();
    }
}
