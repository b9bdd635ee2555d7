namespace Vorn.Tiel.Model;

using R3;

/// <summary>What the player has bought the right to.</summary>
public interface IPrivilegeModel
{
    /// <summary>Rewards of adverts without the adverts.</summary>
    ReadOnlyReactiveProperty<bool> AdSkip { get; }
}

/// <summary>Nothing sells it yet.</summary>
public sealed class PrivilegeModel : IPrivilegeModel
{
    public ReadOnlyReactiveProperty<bool> AdSkip { get; } = new ReactiveProperty<bool>();
}
