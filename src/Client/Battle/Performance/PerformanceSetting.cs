namespace Vorn.Tiel.HostRender.System;

using global::System.Collections.Generic;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Settings;

/// <summary>
/// What the battle's views may ask of this machine: limits for each level of quality, and the frame rate. Others may ask for a
/// rate of their own for a while; the youngest of them is heard.
/// </summary>
public sealed class PerformanceSetting
{
    // One value for each level; a level without one has a default.
    public List<float> inGameRTRate = [];
    public List<float> emoticonRTRate = [];
    public int targetFrameRate = 60;
    public List<int> maxDamageTextPerMob = [];
    public List<int> maxDamageTextCount = [];

    /// <summary>In seconds.</summary>
    public float damageTextMinimumTime;
    public List<int> maxProjCountPerUnit = [];
    public List<int> maxProjCount = [];

    /// <summary>Projectiles that are shown however many there are.</summary>
    public List<int> maxProjExcludeProjIds = [];

    private readonly ReactiveProperty<ERenderingQualityLevel> level = new();
    private readonly List<ICustomFrameRate> customFrameRates = [];

    public ReadOnlyReactiveProperty<ERenderingQualityLevel> Level => level;

    /// <summary>Resolution of the battle's picture against that of the window.</summary>
    public float InGameRTRate => AtLevel(inGameRTRate, 1);

    public float EmoticonRTRate => AtLevel(emoticonRTRate, 1);

    public int MaxDamageTextCount => AtLevel(maxDamageTextCount, 10);

    public float DamageTextMinimumTime => damageTextMinimumTime;

    public int MaxProjCount => AtLevel(maxProjCount, HostRenderConst.DefaultMaxProjCount);

    /// <summary>Ticks between two projectiles of one unit.</summary>
    public int UnitProjMinDeltaTick => GetDeltaTick(AtLevel(maxProjCountPerUnit, HostRenderConst.DefaultMaxProjCountPerUnit));

    /// <summary>Ticks between two damage texts over one mob.</summary>
    public int DamageTextMinDeltaTick => GetDeltaTick(AtLevel(maxDamageTextPerMob, HostRenderConst.DefaultMaxDmgTxtCountPerMob));

    /// <summary>Frames a second; -1 leaves it to the display.</summary>
    public int TargetFrameRate => customFrameRates.Count > 0 ? customFrameRates[^1].TargetFrameRate : targetFrameRate;

    /// <summary>Whether gains of mana are shown over the units.</summary>
    public bool EnableManaVfx { get; set; }

    public static PerformanceSetting Load()
    {
        var setting = SettingsAsset.Load<PerformanceSetting>("PerformanceSetting");
        setting.Apply();
        return setting;
    }

    public void SetLevel(ERenderingQualityLevel level) => this.level.Value = level;

    public void SetFrameRate(int frameRate)
    {
        targetFrameRate = frameRate;
        Apply();
    }

    /// <summary>From now on this one is heard, also if it was there before.</summary>
    public void AddCustomFrameRate(ICustomFrameRate customFrameRate)
    {
        customFrameRates.Remove(customFrameRate);
        customFrameRates.Add(customFrameRate);
        Apply();
    }

    public void RemoveCustomFrameRate(ICustomFrameRate customFrameRate)
    {
        if (customFrameRates.Remove(customFrameRate))
            Apply();
    }

    public bool IsAlwaysShootProj(int idCard) => maxProjExcludeProjIds.Contains(idCard);

    private void Apply() => Stage.Current.Display.TargetFrameRate = TargetFrameRate;

    private T AtLevel<T>(List<T> values, T fallback) => (int)level.Value < values.Count ? values[(int)level.Value] : fallback;

    private static int GetDeltaTick(int perSecond) => (int)(1000 * Stage.Current.Time.Scale / perSecond);
}
