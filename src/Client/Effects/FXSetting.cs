namespace Vorn.Tiel.Effects;

using System;
using Vorn.Tiel.Settings;

/// <summary>How effects and projectiles are dealt with, in <c>content/settings</c>.</summary>
public sealed class FXSetting
{
    private static readonly Lazy<FXSetting> Loaded = new(static () => SettingsAsset.Load<FXSetting>("FXSetting"));

    public bool useProjPooling = true;

    /// <summary>Whether projectiles that have ended fly again.</summary>
    public static bool UseProjPooling => Loaded.Value.useProjPooling;
}
