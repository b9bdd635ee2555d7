namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>An arena on the ladder, with the cards that are found from there on.</summary>
public sealed class SlotArArenaPresenter : SlotArBandPresenterBase
{
    /// <summary>As DeckCard.layout has it.</summary>
    private const float CardHeight = 168;

    private readonly List<SlotProfileCardPresenter> slots = [];

    [Part]
    private readonly ArenaImageSetter? arenaImageSetter;

    /// <summary>Who guards it.</summary>
    [Part]
    private readonly ImageSetter? bossImage;

    [Part]
    private readonly Area cardRoot = null!;

    [Part]
    private readonly Template slotCard = null!;

    protected override void OnSetup(BandCell cell)
    {
        base.OnSetup(cell);
        arenaImageSetter?.SetArenaImage(cell.Band.arena);
        var boss = tableFacade.GetBossOfArena(cell.Band.arena);
        bossImage.SetActiveIfNotNull(boss != null);
        bossImage?.SetImage(boss?.rid_icon);
        ShowCards(cell.Band.arena, Showing).FireAndForget();
    }

    /// <summary>One a frame, so that rows come into sight without a jerk. The room for all of them is there at once.</summary>
    private async Task ShowCards(int arena, CancellationToken showing)
    {
        var shown = tableFacade.GetCardsOfArena(arena, seasonModel.SeasonId.CurrentValue).ToArray();
        var rows = (shown.Length + cardRoot.Columns - 1) / cardRoot.Columns;
        cardRoot.Height = rows * (CardHeight + cardRoot.Gap) - cardRoot.Gap;
        foreach (var slot in slots)
            slot.Hide();
        foreach (var (place, card) in shown.Index())
        {
            if (place == slots.Count)
                slots.Add(slotCard.Instantiate<SlotProfileCardPresenter>(cardRoot));
            slots[place]
                .HideOnHide(this)
                .Show(
                    CardInfo.GetDefaultCardInfo(card.id_card, tableFacade),
                    InfoRuneModel.GetRunes(card.id_card, tableFacade),
                    EWindowCardInfoMode.InfoOnly
                );
            await Stage.NextFrame().While(showing);
        }
    }
}
