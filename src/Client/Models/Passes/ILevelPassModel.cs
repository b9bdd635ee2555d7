namespace Vorn.Tiel.Model;

using R3;

/// <summary>What the player has bought of the level pass. The value is the highest level that it covers.</summary>
public enum ELevelPassStage
{
    None = 0,
    Stage1 = 6,
    Stage2 = 9,
    Stage3 = 12,
}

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
