namespace Vorn.Tiel.Adverts;

using System;
using System.Collections.Generic;
using System.Linq;

/// <summary>The adverts that the game knows by name, and what the advert service calls them.</summary>
public sealed class RewardedAdConfig
{
    public string androidAppId { get; set; } = "";

    public string iosAppId { get; set; } = "";

    public List<AdUnitIdInfo> rewardedIdInfos { get; set; } = [];

    public string GetAppId() =>
        OperatingSystem.IsIOS() ? iosAppId
        : OperatingSystem.IsAndroid() ? androidAppId
        : "";

    /// <summary>The empty text for a name that nobody has entered.</summary>
    public string GetAdUnitId(string rewardAdIdName) =>
        rewardedIdInfos.Find(info => info.Name == rewardAdIdName) is not { } found ? ""
        : OperatingSystem.IsIOS() ? found.AdUnitIdIOS
        : found.AdUnitIdAndroid;

    public IEnumerable<(string Name, string AdUnitId)> GetRewardedAdNameAndAdUnitId() =>
        rewardedIdInfos.Select(info => (info.Name, GetAdUnitId(info.Name)));

    public sealed class AdUnitIdInfo
    {
        public string Name { get; set; } = "";

        public string AdUnitIdAndroid { get; set; } = "";

        public string AdUnitIdIOS { get; set; } = "";
    }
}
