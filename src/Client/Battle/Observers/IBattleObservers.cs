namespace Vorn.Tiel.HostRender;

using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.Utility;

public interface IManaObserver
{
    SyncValue<int> GetMana(FactionType faction);

    /// <summary>Foretells a change of a side's mana.</summary>
    void AddMana(int mana, FactionType faction);
}

public interface IPowerUpObserver
{
    Observable<PowerUpEvent>? GetPowerUpObserver(FactionType faction);
}

public interface IGameDataObserver
{
    /// <summary>Seconds until the round's boss comes, at least -1.</summary>
    ReadOnlyReactiveProperty<float> RemainedSecToBossAppear { get; }

    ReadOnlyReactiveProperty<bool> FastMode { get; }
}
