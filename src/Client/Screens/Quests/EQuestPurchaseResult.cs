namespace Vorn.Tiel.UI;

/// <summary>Where a player goes who lacked gems for a quest.</summary>
public enum EQuestPurchaseResult
{
    Cancel = 0,
    MoveToShop = 1,
    Invite = 2,
}

internal static class QuestPurchases
{
    public static EQuestPurchaseResult ToQuestResult(this ButtonPurchasePresenter.EChargeMethod method) =>
        method == ButtonPurchasePresenter.EChargeMethod.Invite ? EQuestPurchaseResult.Invite : EQuestPurchaseResult.MoveToShop;
}
