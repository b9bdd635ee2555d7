namespace Vorn.Tiel.UI;

/// <summary>Hands over the box that the first lessons bring.</summary>
[ResourceKey("Window_Tutorial_Reward")]
public sealed class WindowTutorialRewardPresenter : EmptyPresenter;
