namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>A few numbers by their names in the file.</summary>
public abstract class NumbersData(params string[] names) : IUpdatableFromJson, ISavableToJson
{
    private readonly Dictionary<string, ReactiveProperty<int>> numbers = names.ToDictionary(
        static name => name,
        static _ => new ReactiveProperty<int>()
    );

    public ReactiveProperty<int> this[string name] => numbers[name];

    public void UpdateFromJson(JsonData? json)
    {
        if (json is not { IsObject: true })
            return;

        foreach (var (name, number) in numbers)
            json.TryGetInt(name, number);
    }

    public JsonData ToJsonData()
    {
        var json = new JsonData(JsonType.Object);
        foreach (var (name, number) in numbers)
            json[name] = number.Value;
        return json;
    }
}

/// <summary>Remembers how often the player was asked to rate the game.</summary>
public sealed class InAppReviewCache() : ServerCacheData<InAppReviewCache.Data>(EServerCacheType.InAppReview)
{
    private const string Count = "ReviewCount";

    public int ReviewCount => InnerData[Count].Value;

    public void ReviewComplete()
    {
        InnerData[Count].Value++;
        Save();
    }

    public sealed class Data() : NumbersData(Count);
}

/// <summary>Remembers the newest release note that the player has read.</summary>
public sealed class ReleaseNoteCache() : ServerCacheData<ReleaseNoteCache.Data>(EServerCacheType.ReleaseNote)
{
    private const string SerialNumber = "ReleaseNoteSerialNumber";

    public int ReadSerialNumber => InnerData[SerialNumber].Value;

    public void SetReadSerialNumber(int serialNumber)
    {
        InnerData[SerialNumber].Value = serialNumber;
        Save();
    }

    public sealed class Data() : NumbersData(SerialNumber);
}

/// <summary>Remembers the last season whose opening was shown, and the news of the season that the player has read.</summary>
public sealed class ShownSeasonOpenCache() : ServerCacheData<ShownSeasonOpenCache.Data>(EServerCacheType.ShownSeasonOpen)
{
    private const string Season = "SeasonId";
    private const string CrownRecord = "ReadCrownRecordVersion";

    public int ShownSeasonId => InnerData[Season].Value;

    public ReadOnlyReactiveProperty<int> ReadCrownRecordVersion => InnerData[CrownRecord];

    public void SetShownSeasonId(int seasonId)
    {
        InnerData[Season].Value = seasonId;
        Save();
    }

    public void SetReadCrownRecordVersion(int version)
    {
        InnerData[CrownRecord].Value = version;
        Save();
    }

    public sealed class Data() : NumbersData(Season, CrownRecord);
}

/// <summary>Remembers the raid bosses that the player was shown.</summary>
public sealed class RaidServerCacheModel() : ServerCacheData<RaidServerCacheModel.Data>(EServerCacheType.Raid)
{
    private const string Raid = "id_raid";
    private const string QuickMatch = "id_raid_quick_match";

    public int RaidId => InnerData[Raid].Value;

    public int QuickMatchRaidId => InnerData[QuickMatch].Value;

    public void SetRaidId(int id)
    {
        InnerData[Raid].Value = id;
        Save();
    }

    public void SetQuickMatchRaidId(int id)
    {
        InnerData[QuickMatch].Value = id;
        Save();
    }

    public sealed class Data() : NumbersData(Raid, QuickMatch);
}

/// <summary>Remembers that the opening of a shop was announced.</summary>
public abstract class ShopServerCache(EServerCacheType type) : ServerCacheData<ShopServerCache.Data>(type)
{
    private const string Announced = "check";

    public bool Check => InnerData[Announced].Value > 0;

    public void SetCheck(bool check)
    {
        InnerData[Announced].Value = check ? 1 : 0;
        Save();
    }

    public sealed class Data() : NumbersData(Announced);
}

public sealed class OnyxShopServerCache() : ShopServerCache(EServerCacheType.OnyxShop);

public sealed class BloodGemShopServerCache() : ShopServerCache(EServerCacheType.BloodGemShop);
