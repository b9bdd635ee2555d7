namespace Vorn.Tiel.Platform;

using System;
using System.Linq;
using System.Runtime.InteropServices;

/// <summary>What the game takes from a Linux system and doesn't bring along. Without a word from here, whoever lacks it reads riddles.</summary>
public static class SystemLibraries
{
    /// <summary>Any of them will do. .NET ends the program if it needs one and finds none.</summary>
    private static readonly string[] OpenSsl = ["libssl.so.3", "libssl.so.1.1", "libssl.so.1.0.2", "libssl.so.1.0.0", "libssl.so.10"];

    private static readonly string[] OfWindows = ["libX11.so.6", "libXext.so.6"];

    /// <summary>What to do before the game can start; none if all is there.</summary>
    public static string? Problem =>
        !OperatingSystem.IsLinux() || Environment.GetEnvironmentVariable("CLR_OPENSSL_VERSION_OVERRIDE") is not null || OpenSsl.Any(IsThere)
            ? null
            : "The game needs OpenSSL. Install it with your system's packages: it is called libssl3 or openssl-libs there.";

    /// <summary>What to do before there can be a window; none if that isn't for want of a library.</summary>
    internal static string? WindowProblem =>
        OperatingSystem.IsLinux() && OfWindows.Where(static name => !IsThere(name)).ToArray() is { Length: > 0 } missing
            ? $"A window needs {string.Join(" and ", missing)}. Install what is missing with your system's packages, or use Wayland."
            : null;

    private static bool IsThere(string name) => NativeLibrary.TryLoad(name, out _);
}
