namespace Vorn.Tiel.Host.GameData;

using Vorn.Tiel.Host.Enum;

/// <summary>Turns the score that a card collects into a buff, for its own units or for all.</summary>
public sealed class BoardLogicBuffGenerator(
    BoardLogicBuffGeneratorType generatorType,
    int idCard,
    bool targetIsSameToIdCard,
    BuffType buffType,
    int buffUnitValue,
    int maxScore,
    int maxBuffValue,
    int scoreUnit
)
{
    public BoardLogicBuffGeneratorType GeneratorType { get; } = generatorType;
    public int IdCard { get; } = idCard;
    public bool TargetIsSameToIdCard { get; } = targetIsSameToIdCard;
    public BuffType BuffType { get; } = buffType;
    public int BuffUnitValue { get; set; } = buffUnitValue;

    /// <summary>Bounds the score on both sides; no bound below 1.</summary>
    public int MaxScore { get; set; } = maxScore;
    public int MaxBuffValue { get; set; } = maxBuffValue;

    /// <summary>So much score is worth one <see cref="BuffUnitValue"/>; below 1 it is worth nothing.</summary>
    public int ScoreUnit { get; set; } = scoreUnit;
    public int Score { get; private set; }

    /// <summary>A negative score is worth as much as a positive one.</summary>
    public int GetBuffValue()
    {
        if (ScoreUnit < 1)
            return 0;

        var value = System.Math.Abs(Score) / ScoreUnit * BuffUnitValue;
        return MaxBuffValue > 0 ? System.Math.Min(MaxBuffValue, value) : value;
    }

    public void AddScore(int inc) => SetScore(Score + inc);

    public void SetScore(int newScore) => Score = MaxScore >= 1 ? System.Math.Clamp(newScore, -MaxScore, MaxScore) : newScore;
}
