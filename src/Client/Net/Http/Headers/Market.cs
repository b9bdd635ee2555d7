namespace Vorn.Tiel.Http;

using System;

/// <summary>The store through which this copy of the game sells.</summary>
public static class Market
{
    public static string Name { get; } =
        OperatingSystem.IsAndroid() ? "google_play"
        : OperatingSystem.IsIOS() ? "app_store"
        : "unknown";
}
