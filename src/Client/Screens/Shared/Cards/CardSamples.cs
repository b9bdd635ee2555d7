namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Cards in all their states.</summary>
internal static class CardSamples
{
    [Sample("cards")]
    public static Task Cards(Context services) => services.Open<SampleCardsPresenter>(static w => w.Show());
}

/// <summary>On the way to a new level, ready for it, on the last one, boosted, and not won yet.</summary>
[ResourceKey("Sample_Cards")]
public sealed class SampleCardsPresenter : WindowPresenter
{
    [Part]
    private readonly SlotCardPresenter[] slots = null!;

    [Part]
    private readonly SlotCardContentsPresenter[] collection = null!;

    [Part]
    private readonly SlotSimpleCardPresenter[] others = null!;

    [Part]
    private readonly SimpleCardPresenter icon = null!;

    protected override void OnSetup()
    {
        var boosted = new CardInfo(14014, 7, 1, false);
        boosted.SetBooster(9, 0, 0);
        PresenterUtility.ShowWithModels(
            slots,
            [new(11001, 7, 12, false), new(12009, 3, 40, false), new(13018, 15, 7, false), boosted, new CardInfo(15003, 9, 0, true)],
            (slot, card) => slot.HideOnHide(this).Show(card)
        );
        PresenterUtility.ShowWithModels(
            collection,
            [
                new(11003, 1, 0, false),
                new(12012, 3, 0, false),
                new(13020, 5, 0, false),
                new(14020, 7, 0, false),
                new CardInfo(15001, 9, 0, false),
            ],
            (slot, card) => slot.HideOnHide(this).Show(card)
        );
        foreach (var slot in others)
            slot.HideOnHide(this).Show(12009);
        icon.HideOnHide(this).Show("Card_Icon_14014", 4);
    }
}
