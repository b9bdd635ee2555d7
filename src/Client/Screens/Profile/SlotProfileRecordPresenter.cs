namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What a player has done so far.</summary>
public sealed class SlotProfileRecordPresenter : Presenter<IProfilePresenterModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly Label pvpWinCountText = null!;

    [Part]
    private readonly Label pvpWinRateText = null!;

    [Part]
    private readonly Label bestCoopWaveText = null!;

    [Part]
    private readonly Label bestHardCoopWaveText = null!;

    [Part]
    private readonly Label collectCardText = null!;

    [Part]
    private readonly Label clanDonatePointText = null!;

    [Part]
    private readonly Label crystalCrownText = null!;

    protected override void OnSetup(IProfilePresenterModel profile)
    {
        var record = profile.Record;
        pvpWinCountText.SetCount(record.PvPWinCount, EIntToStringFormat.Number);
        double winRate = (double)record.PvPWinCount / Math.Max(1, record.PlayPvPCount);
        pvpWinRateText.Text = winRate.ToString("P2", CultureInfo.InvariantCulture);
        bestCoopWaveText.SetCount(record.BestNormalCoopWave, EIntToStringFormat.Number);
        bestHardCoopWaveText.SetCount(record.BestHardCoopWave, EIntToStringFormat.Number);
        int released = tableFacade
            .GetTable<TableCard>()
            .Count(card =>
                card.IsVisibleOnDeck()
                && card.GetReleaseState(seasonModel.SeasonId.CurrentValue) == TableExtension.ECardReleaseState.Released
            );
        collectCardText.Text = $"{record.CollectCardCount} / {released}";
        clanDonatePointText.SetCount(record.ClanDonatePoint, EIntToStringFormat.Number);
        crystalCrownText.SetCount(record.CrystalCrown, EIntToStringFormat.Number);
    }
}
