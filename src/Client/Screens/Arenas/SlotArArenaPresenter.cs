namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>An arena on the ladder, with some of the cards that are found from there on.</summary>
public sealed class SlotArArenaPresenter : SlotArBandPresenterBase
{
    [Part]
    private readonly ArenaImageSetter? arenaImageSetter;

    /// <summary>Who guards it.</summary>
    [Part]
    private readonly ImageSetter? bossImage;

    [Part]
    private readonly SlotProfileCardPresenter[] cards = [];

    protected override void OnSetup(BandCell cell)
    {
        base.OnSetup(cell);
        arenaImageSetter?.SetArenaImage(cell.Band.arena);
        var boss = tableFacade.GetBossOfArena(cell.Band.arena);
        bossImage.SetActiveIfNotNull(boss != null);
        bossImage?.SetImage(boss?.rid_icon);
        var released = tableFacade.GetCardsOfArena(cell.Band.arena, seasonModel.SeasonId.CurrentValue).Take(cards.Length).ToArray();
        foreach (var (place, slot) in cards.Index())
        {
            if (released.ElementAtOrDefault(place) is not { id_card: var id })
                slot.Hide();
            else
                slot.HideOnHide(this)
                    .Show(
                        CardInfo.GetDefaultCardInfo(id, tableFacade),
                        InfoRuneModel.GetRunes(id, tableFacade),
                        EWindowCardInfoMode.InfoOnly
                    );
        }
    }
}
