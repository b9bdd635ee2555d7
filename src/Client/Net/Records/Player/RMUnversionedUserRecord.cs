namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.CommonData.Json;

public sealed partial class RMUnversionedUserRecord
{
    private readonly ReactiveDictionary<ERecordKey, int> recordKeyContainer = new();

    /// <summary>The records by the names that the server gives them.</summary>
    public enum ERecordKey
    {
        inf_wave = 0,
        inf_hard_wave = 1,
        ac_fortune_box_fail = 2,
        crystal_crown = 3,
        crown_highest = 4,
    }

    /// <summary>The same values by their keys.</summary>
    public IReadOnlyReactiveDictionary<ERecordKey, int> RecordKeyContainer => recordKeyContainer;

    partial void ForgetMore() => recordKeyContainer.Clear();

    partial void DisposeMore() => recordKeyContainer.Dispose();

    private partial void ReadRecordKeyContainer(JsonData json)
    {
        Set(ERecordKey.inf_wave, InfWave.CurrentValue);
        Set(ERecordKey.inf_hard_wave, InfHardWave.CurrentValue);
        Set(ERecordKey.ac_fortune_box_fail, FortuneBoxFailCount.CurrentValue);
        Set(ERecordKey.crystal_crown, CrystalCrown.CurrentValue);
        Set(ERecordKey.crown_highest, CrownHighest.CurrentValue);
    }

    private void Set(ERecordKey key, int value)
    {
        if (!recordKeyContainer.TryGetValue(key, out var before) || before != value)
            recordKeyContainer[key] = value;
    }
}
