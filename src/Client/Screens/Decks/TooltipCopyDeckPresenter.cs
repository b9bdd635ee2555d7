namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Copies a deck with its masteries into one of the player's own, which becomes the chosen one.</summary>
[ResourceKey("Tooltip_Copy_Deck")]
public sealed class TooltipCopyDeckPresenter : TooltipPresenter<ICardPresetInfo, IMasteryPresetInfo, bool>
{
    [Inject]
    private readonly IPresetModel presetModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    /// <summary>One for each deck, in their order.</summary>
    [Part]
    private readonly Button[] presetButtons = [];

    /// <summary>How many of them belong to everybody; the rest comes with the season's pass.</summary>
    [Part]
    private readonly int freePresets;

    protected override void OnSetup(ICardPresetInfo profilePreset, IMasteryPresetInfo masteryPreset, bool isMine)
    {
        foreach (var (index, button) in presetButtons.Index())
        {
            button.AsDecision().Subscribe(_ => Copy(index + 1, profilePreset, masteryPreset, isMine)).DisposeOnHide(this);
            button.SetActiveIfNotNull(presetModel.GetCardIdPreset(index + 1) != null);
            if (index >= freePresets && button.Object.ActiveSelf)
                seasonModel.Pass.SubscribeToGameObjectActive(button).DisposeOnHide(this);
        }
    }

    /// <summary>The source may be the chosen deck itself: it is read before anything changes.</summary>
    private void Copy(int presetId, ICardPresetInfo deck, IMasteryPresetInfo masteries, bool isMine)
    {
        if (deck.TowerCardInfo is not { } tower)
            return;

        presetModel.RequestChangeTowerAndUnits(presetId, tower.Id, [.. deck.UnitCardInfos.Select(static card => card.Id)]);
        presetModel.RequestChangeMasteries(presetId, masteries.GetMasteries());
        presetModel.RequestChangePresetId(presetId);
        presetModel.RequestSync().FireAndForget();
        if (!isMine)
            gameEventLogger.LogEvent(EGameEventKey.COPY_DECK, gameEventLogger.MakeDefaultParam());
        systemMessage.ShowMessage("battle_deck_copy_success_msg");
        Hide();
    }
}
