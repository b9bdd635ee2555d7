namespace Vorn.Tiel.UI;

/// <summary>Where a player goes who lacked gems for a quest.</summary>
public enum EQuestPurchaseResult
{
    Cancel = 0,
    MoveToShop = 1,
    Invite = 2,
}
