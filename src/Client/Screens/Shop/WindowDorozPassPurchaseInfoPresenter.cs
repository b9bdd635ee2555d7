namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Adds up what the season's passes bring on all their tiers.</summary>
[ResourceKey("Window_Doroz_Pass_Purchase_Info")]
public sealed class WindowDorozPassPurchaseInfoPresenter : Presenter
{
    [Part]
    private readonly SlotDorozPassRewardInfoPresenter passRewardInfo = null!;

    [Part]
    private readonly SlotDorozPassRewardInfoPresenter passPlusRewardInfo = null!;

    protected override void OnSetup()
    {
        passRewardInfo.HideOnHide(this).Show(EPassState.Pass);
        passPlusRewardInfo.HideOnHide(this).Show(EPassState.PassPlus);
    }
}
