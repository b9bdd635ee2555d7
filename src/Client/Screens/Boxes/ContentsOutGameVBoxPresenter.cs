namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The boxes that victories have brought.</summary>
[JoinsParts("VictoryBoxes")]
public sealed class ContentsOutGameVBoxPresenter : Presenter
{
    [Inject]
    private readonly IContentVBoxModel model = null!;

    [Inject]
    private readonly OutGameSceneParameter.LastBattleResultInfo? battleResult; // none unless a battle has just ended

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame tutorialNotifierOutGame = null!;

    /// <summary>How long boxes still unlock faster.</summary>
    [Part]
    private readonly TextSetterForTime boostTimeText = null!;

    /// <summary>The first place first.</summary>
    [Part]
    private readonly SlotVBoxPresenter[] slotBoxPresenters = null!;

    protected override void OnSetup()
    {
        model.IsBoost.SubscribeToGameObjectActive(boostTimeText).DisposeOnHide(this);
        boostTimeText.CountDownTo(model.BoostEndTime, timeModel).DisposeOnHide(this);
        for (var i = 0; i < slotBoxPresenters.Length; i++)
            if (model.GetVBoxModel(i + 1) is { } box)
                slotBoxPresenters[i].HideOnHide(this).Show(box, battleResult?.RewardBoxSlot == box.Slot);
        tutorialNotifierOutGame.OnShowOutGameVBoxPresenters([
            .. slotBoxPresenters.Select((slot, i) => new VBoxModelPresenter(model.GetVBoxModel(i + 1), slot)),
        ]);
    }
}
