namespace Vorn.Tiel.UI;

using System;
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
        Show(pvpWinCountText, record.PvPWinCount);
        var winRate = (double)record.PvPWinCount / Math.Max(1, record.PlayPvPCount);
        pvpWinRateText.Text = Numerals.WriteEvenShare(winRate);
        pvpWinRateText.IsQuiet = winRate == 0;
        Show(bestCoopWaveText, record.BestNormalCoopWave);
        Show(bestHardCoopWaveText, record.BestHardCoopWave);
        var released = tableFacade
            .GetTable<TableCard>()
            .Count(card =>
                card.IsVisibleOnDeck()
                && card.GetReleaseState(seasonModel.SeasonId.CurrentValue) == TableExtension.ECardReleaseState.Released
            );
        collectCardText.Text = $"{record.CollectCardCount} / {released}";
        Show(clanDonatePointText, record.ClanDonatePoint);
        Show(crystalCrownText, record.CrystalCrown);
    }

    /// <summary>What hasn't begun yet is said in passing.</summary>
    private static void Show(Label text, int count)
    {
        text.SetCount(count, EIntToStringFormat.Number);
        text.IsQuiet = count == 0;
    }
}
