namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>What comes next on the way through a band: a reward, or at its end the next arena or league.</summary>
public sealed class SlotNextObjectiveRewardPresenter : Presenter<tc_crown_reward?, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter? captionTextSetter;

    [Part]
    private readonly ItemImageSetter itemImageSetter = null!;

    [Part]
    private readonly BandIconSetter bandIconSetter = null!;

    /// <summary>The crowns that it takes. The gauge beside it ends only with the band.</summary>
    [Part]
    private readonly Label? neededText;

    /// <summary>Moves it to its crowns on the way.</summary>
    [Part]
    private readonly PositionByRateSetter? positionByRateSetter;

    protected override void OnSetup(tc_crown_reward? reward, int bandId)
    {
        captionTextSetter.SetTextIfNotNull(reward is null ? "next_field" : "next_reward");
        itemImageSetter.SetActive(reward != null);
        bandIconSetter.SetActive(reward is null);
        neededText?.SetActive(reward != null);
        if (reward is null)
        {
            bandIconSetter.SetBandIcon(bandId + 1).FireAndForget();
            positionByRateSetter?.SetRateX(1);
            return;
        }

        itemImageSetter.SetItemImage(reward.id_item);
        neededText.SetTextIfNotNull(Numerals.Write(reward.crown));
        var (from, to) = tableFacade.GetTable<TableBand>().GetBandCrownRange(bandId);
        positionByRateSetter?.SetRateX(to > from ? (float)(reward.crown - from) / (to - from) : 0);
    }
}
