namespace Vorn.Tiel.Model;

using R3;

/// <summary>The pass that rewards the most crowns that the player ever had, band by band.</summary>
public interface ILeaguePassModel : IStagePassModel<ELeaguePassStage, LeaguePassRewardInfo>
{
    ReadOnlyReactiveProperty<ELeaguePassStage> LeaguePassStage { get; }

    /// <summary>Everything was bought and taken.</summary>
    ReadOnlyReactiveProperty<bool> CompleteAllBandId { get; }

    /// <summary>The stage that the player is at.</summary>
    ELeaguePassStage GetProgressLeaguePassStage();
}
