namespace Vorn.Tiel.Model;

using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>The best that the player has done.</summary>
public interface IUserRecordModel
{
    ReadOnlyReactiveProperty<int> BestNormalCoopWave { get; }
    ReadOnlyReactiveProperty<int> BestHardCoopWave { get; }
    ReadOnlyReactiveProperty<int> BestRaceScore { get; }
    ReadOnlyReactiveProperty<int> CrystalCrown { get; }
    ReadOnlyReactiveProperty<int> CrownHighest { get; }
}

/// <inheritdoc cref="IUserRecordModel"/>
public sealed class UserRecordModel(ServerResponseMap responseMap) : ModelBase, IUserRecordModel
{
    private readonly RMUnversionedUserRecord record = responseMap.Get<RMUnversionedUserRecord>();

    public ReadOnlyReactiveProperty<int> BestNormalCoopWave => record.InfWave;

    public ReadOnlyReactiveProperty<int> BestHardCoopWave => record.InfHardWave;

    public ReadOnlyReactiveProperty<int> BestRaceScore => record.RaceScore;

    public ReadOnlyReactiveProperty<int> CrystalCrown => record.CrystalCrown;

    public ReadOnlyReactiveProperty<int> CrownHighest => record.CrownHighest;
}
