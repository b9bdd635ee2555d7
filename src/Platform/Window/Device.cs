namespace Vorn.Tiel.Platform;

using System;
using System.IO;
using System.Runtime.InteropServices;
using static SDL.SDL3;

/// <summary>What the machine tells about itself and its owner, and does for the game.</summary>
public static unsafe class Device
{
    /// <summary>The language that the player prefers, like "ko" or "zh-Hans"; "en" where the machine doesn't tell.</summary>
    public static string Language { get; }

    /// <summary>The country that belongs to the language, like "KR"; empty where the machine doesn't tell.</summary>
    public static string Country { get; }

    /// <summary>What its maker calls the machine; empty where it doesn't tell.</summary>
    public static string Model
    {
        get
        {
            try
            {
                return OperatingSystem.IsLinux() ? File.ReadAllText("/sys/devices/virtual/dmi/id/product_name").Trim() : "";
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                return "";
            }
        }
    }

    /// <summary>How full the battery is, in percent, and whether it is in use; -1 where there is none.</summary>
    public static (int Percent, string State) Battery
    {
        get
        {
            int percent;
            var state = SDL_GetPowerInfo(null, &percent);
            return (percent, state.ToString()["SDL_POWERSTATE_".Length..]);
        }
    }

    static Device()
    {
        int count;
        var locales = SDL_GetPreferredLocales(&count);
        var isKnown = locales != null && count > 0;
        Language = isKnown ? Marshal.PtrToStringUTF8((nint)locales[0]->language) ?? "en" : "en";
        Country = isKnown ? Marshal.PtrToStringUTF8((nint)locales[0]->country) ?? "" : "";
        SDL_free(locales);
    }

    /// <summary>Opens a page in the player's browser.</summary>
    public static void OpenWebPage(string address)
    {
        // The system would also open files and start programs.
        if (!Uri.TryCreate(address, UriKind.Absolute, out var page) || page.Scheme is not ("https" or "http"))
            Log.Warning($"\"{address}\" is no web page and was not opened.");
        else if (!SDL_OpenURL(page.AbsoluteUri))
            Log.Warning($"No browser could be started ({SDL_GetError()}). The page is {page.AbsoluteUri}");
    }

    /// <summary>Keeps the screen from going dark while nobody touches the machine. Takes an open window.</summary>
    public static void KeepScreenOn() => SDL_DisableScreenSaver();
}
