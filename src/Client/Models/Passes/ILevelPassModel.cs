namespace Vorn.Tiel.Model;

using R3;

/// <summary>The pass that rewards the player's levels.</summary>
public interface ILevelPassModel : IStagePassModel<ELevelPassStage, LevelPassRewardInfo>
{
    ReadOnlyReactiveProperty<ELevelPassStage> LevelPassStage { get; }

    /// <summary>Everything was bought and taken.</summary>
    ReadOnlyReactiveProperty<bool> CompleteAllLevel { get; }

    /// <summary>The stage that the player is at.</summary>
    ELevelPassStage GetProgressLevelPassStage();

    /// <summary>Nobody needs to be told of a pass that is through.</summary>
    void ForceConfirmContentIfComplete();
}
