namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>The season's challenges.</summary>
public interface IChallengeModel
{
    /// <summary>One for each level of each challenge.</summary>
    IEnumerable<ChallengeInfo> ChallengeInfos { get; }

    ReadOnlyReactiveProperty<bool> OnInitComplete { get; }

    /// <summary>There are others now.</summary>
    Observable<Unit> OnChangedInfos { get; }

    Task<bool> RequestJoin(ChallengeInfo info);

    /// <summary>Pays for another try after too many defeats.</summary>
    Task<bool> RequestRetry(ChallengeInfo info);

    /// <returns>None when the server refuses.</returns>
    Task<List<ItemInfo>?> RequestReward(ChallengeInfo info, int wins);

    /// <summary>The challenge whose last battle that was.</summary>
    ChallengeInfo? FindInfoFromBattleId(int battleId);

    /// <summary>The player has seen the challenges of these days.</summary>
    void ReadCurrentProgressingIds();
}
