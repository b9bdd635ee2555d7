namespace Vorn.Tiel.Model;

/// <summary>The pass that rewards the player's levels.</summary>
public partial interface ILevelPassModel
{
    /// <summary>Nobody needs to be told of a pass that is through.</summary>
    void ForceConfirmContentIfComplete();
}
