namespace Vorn.Tiel.Model;

using R3;

public enum EChallengeSequenceState
{
    None = 0,

    /// <summary>The end of a challenge is being shown.</summary>
    Processing = 1,
    Complete = 2,
}

/// <summary>Lets others wait until a challenge's end was shown.</summary>
public interface IChallengeSequenceObservable
{
    ReactiveProperty<EChallengeSequenceState> State { get; }
}

/// <inheritdoc cref="IChallengeSequenceObservable"/>
public sealed class ChallengeSequenceState : IChallengeSequenceObservable
{
    public ReactiveProperty<EChallengeSequenceState> State { get; } = new(EChallengeSequenceState.None);
}
