namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI.Control;

/// <summary>What is too small for a window of its own.</summary>
internal static class SmallPartSamples
{
    [Sample("small")]
    public static Task Small(Context services) => services.Open<SampleSmallPartsPresenter>(static w => w.Show());
}

/// <summary>Prices, progress, counts of cards and runes, and all places on the road of crowns.</summary>
[ResourceKey("Sample_Small_Parts")]
public sealed class SampleSmallPartsPresenter : WindowPresenter
{
    private const int Gold = 1000;
    private const int Money = 1010;
    private const int Advert = 1011;

    [Part]
    private readonly SlotShopPricePresenter[] prices = null!;

    [Part]
    private readonly ClipProgressPresenter[] progresses = null!;

    [Part]
    private readonly SlotGetCardGradeAndCountPresenter[] cards = null!;

    [Part]
    private readonly SlotSimpleRunePresenter[] runes = null!;

    [Part]
    private readonly BandImageSetter[] bands = null!;

    [Part]
    private readonly DorozPassTierIconSetter[] tiers = null!;

    protected override void OnSetup()
    {
        (int Item, int Price, bool IsSold)[] all =
        [
            (Gold, 1200, false),
            (Money, 5, false),
            (0, 0, false),
            (Advert, 1, false),
            (Gold, 800, true),
        ];
        for (var i = 0; i < prices.Length; i++)
            prices[i].HideOnHide(this).Show(10001, all[i].Item, all[i].Price, all[i].IsSold);
        for (var i = 0; i < progresses.Length; i++)
            progresses[i].HideOnHide(this).Show(i * 8, i * 8 + 10, i == 2 ? int.MaxValue : 12);
        for (var i = 0; i < progresses.Length; i++)
            progresses[i].AnimateProgress(Movement.CountSeconds, Showing).FireAndForget();
        for (var i = 0; i < cards.Length; i++)
            cards[i].HideOnHide(this).Show(ECardGrade.Rare + i, 12 >> i);
        for (var i = 0; i < runes.Length; i++)
            runes[i].HideOnHide(this).Show(ERuneType.Type3 + i, 3);
        for (var i = 0; i < bands.Length; i++)
            bands[i].SetBandImage(i + 1);
        for (var i = 0; i < tiers.Length; i++)
            tiers[i].Set(i * 9, i == tiers.Length - 1);
    }
}
