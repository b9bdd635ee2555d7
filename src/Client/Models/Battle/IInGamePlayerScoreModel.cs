namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Tiel.HostRender;

/// <summary>What both players have scored together.</summary>
public interface IInGamePlayerScoreModel
{
    ReadOnlyReactiveProperty<int> Score { get; }

    /// <summary>Every step of the battle, for each side.</summary>
    void SetScore(FactionType faction, int score);
}

/// <inheritdoc cref="IInGamePlayerScoreModel"/>
public sealed class InGameInGamePlayerScoreModel : IInGamePlayerScoreModel
{
    private readonly Dictionary<FactionType, int> scores = [];
    private readonly ReactiveProperty<int> score = new();

    public ReadOnlyReactiveProperty<int> Score => score;

    public void SetScore(FactionType faction, int score)
    {
        if (scores.TryGetValue(faction, out var before) && before == score)
            return;

        scores[faction] = score;
        this.score.Value = scores.Values.Sum();
    }
}
