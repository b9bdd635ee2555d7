namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;

/// <summary>Hears which challenge a player opens.</summary>
public interface IOnClickChallengeSlotListener
{
    void OnClickSlot(ChallengeInfo info, SlotChallengePresenter slot);
}

/// <summary>Hears that a player leaves a challenge's page.</summary>
public interface IOnExitFromDetailPresenter
{
    void OnExit(ChallengeInfo fromInfo);
}
