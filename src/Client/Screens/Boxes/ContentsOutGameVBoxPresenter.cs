namespace Vorn.Tiel.UI;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The boxes that victories have brought.</summary>
[JoinsParts("VictoryBoxes")]
public sealed class ContentsOutGameVBoxPresenter : Presenter
{
    [Inject]
    private readonly IContentVBoxModel? model;

    [Inject]
    private readonly OutGameSceneParameter.LastBattleResultInfo? battleResult;

    /// <summary>The first place first.</summary>
    [Part]
    private readonly SlotVBoxPresenter[] slotBoxPresenters = null!;

    protected override void OnSetup()
    {
        if (model is null)
        {
            Log.Error("-76213|ContentsOutGameVBoxPresenter - model is null.");
            return;
        }

        for (int i = 0; i < slotBoxPresenters.Length; i++)
            if (model.GetVBoxModel(i + 1) is { } box)
                slotBoxPresenters[i].HideOnHide(this).Show(box, battleResult?.RewardBoxSlot == box.Slot);
    }
}
