namespace Vorn.Tiel.Platform;

/// <summary>What an animator plays at this moment.</summary>
/// <param name="NormalisedTime">Parts of the length since the clip began: 1 when it has played through, more in a loop.</param>
public readonly record struct AnimatorState(Clip? Clip, float NormalisedTime)
{
    public string Tag => Clip?.Tag ?? "";

    public bool Is(string name) => Clip?.Name == name;
}
