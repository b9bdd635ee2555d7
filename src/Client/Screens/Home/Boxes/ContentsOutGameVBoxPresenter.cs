namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The boxes that victories have brought.</summary>
public sealed class ContentsOutGameVBoxPresenter : Presenter
{
    [Inject]
    private readonly IContentVBoxModel? model;

    /// <summary>None unless a battle led here.</summary>
    [Inject]
    private readonly OutGameSceneParameter.LastBattleResultInfo? battleResult;

    /// <summary>In the order of their places.</summary>
    [Part]
    private readonly SlotVBoxPresenter[] slotBoxPresenters = [];

    protected override void OnSetup()
    {
        if (model is null)
        {
            Log.Error("-76213|ContentsOutGameVBoxPresenter - model is null.");
            return;
        }

        foreach (var (index, slot) in slotBoxPresenters.Index())
            if (model.GetVBoxModel(index + 1) is { } box)
                slot.HideOnHide(this).Show(box, battleResult?.RewardBoxSlot == index + 1);
    }
}
