namespace Vorn.Tiel.Tutorials;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;

/// <summary>The road of the season's pass, for the lesson about it.</summary>
public interface IDorozPassTutorialHelper
{
    /// <summary>Whether its tiers are there.</summary>
    ReadOnlyReactiveProperty<bool> CompleteSetupList { get; }

    /// <summary>A reward was taken, or the server refused.</summary>
    Observable<Unit> OnCompleteReceiveReward { get; }

    /// <summary>Brings the next reward that can be taken into sight; none if there is none.</summary>
    Task<SceneObject?> FindFirstRewardButton();
}
