namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Settings;

/// <summary>How what was won flies to its counter: how many signs, how large, how fast. Lengths are units of the canvas.</summary>
public sealed class ObtainResourceSetting
{
    private static readonly Lazy<ObtainResourceSetting> Loaded = new(static () =>
        SettingsAsset.Load<ObtainResourceSetting>("ObtainResourceSetting")
    );

    public static ObtainResourceSetting Instance => Loaded.Value;

    public List<Info> collectInfo { get; set; } = [];

    /// <summary>Seconds that a sign takes to its place in the burst.</summary>
    public float minEmitDuration { get; set; }

    public float maxEmitDuration { get; set; }

    /// <summary>Units per second.</summary>
    public float velocity { get; set; }

    /// <summary>Seconds between two signs.</summary>
    public float instantiateDelay { get; set; }

    public Info? GetInfo(EObtainResourceType type) => collectInfo.FirstOrDefault(info => info.obtainResourceType == $"{type}");

    /// <summary>How many signs fly for an amount. Beyond all ranges none does.</summary>
    public int GetInstantiateCount(EObtainResourceType type, int count)
    {
        if (GetInfo(type) is not { } info)
            return 0;

        return info.asMuchAs ? count : info.ranges.Where(range => range.count >= count).MinBy(static range => range.count)?.resCount ?? 0;
    }

    /// <summary>One kind of goods.</summary>
    public sealed class Info
    {
        /// <summary>A value of <see cref="EObtainResourceType"/>.</summary>
        public string obtainResourceType { get; set; } = "";

        /// <summary>The name of its sign.</summary>
        public string assetReference { get; set; } = "";
        public float minScale { get; set; } = 1;
        public float maxScale { get; set; } = 1;
        public float minEmitRange { get; set; }
        public float maxEmitRange { get; set; }

        /// <summary>Whether it has a speed of its own.</summary>
        public bool selfVelocity { get; set; }
        public float velocity { get; set; }

        /// <summary>A sign for each piece.</summary>
        public bool asMuchAs { get; set; }
        public List<Range> ranges { get; set; } = [];

        /// <summary>Empty for none.</summary>
        public string soundId { get; set; } = "";
    }

    /// <summary>As many signs for amounts up to a limit.</summary>
    public sealed class Range
    {
        public int count { get; set; }
        public int resCount { get; set; }
    }
}
