namespace Vorn.Tiel.UI;

/// <summary>How far the reward of a step of the guide is.</summary>
public enum EQuestGuideRewardState
{
    Closed = 0,
    CannotOpen = 1,
    CanOpen = 2,
    AlreadyOpened = 3,
}
