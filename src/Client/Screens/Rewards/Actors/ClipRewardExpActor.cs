namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;
using static TableExtension;

/// <summary>Experience, on the way to the player's next level. A new level is celebrated later.</summary>
public sealed class ClipRewardExpActor : ClipRewardItemActor
{
    private ExpLevelInfo before;
    private int gained;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IUserExpInfo userExpInfo = null!;

    [Part]
    private readonly TextSetter? coinNameText;

    [Part]
    private readonly Label? rewardCountText;

    [Part]
    private readonly Label levelText = null!;

    [Part]
    private readonly SceneObject? normalLevelIconRoot;

    [Part]
    private readonly SceneObject? fullLevelIconRoot;

    [Part]
    private readonly Label ownedCountText = null!;

    [Part]
    private readonly BarImageScaler expGauge = null!;

    /// <summary>Shown on the last level.</summary>
    [Part]
    private readonly BarImageScaler expOverMaxGauge = null!;

    /// <summary>Shown when the next level is reached.</summary>
    [Part]
    private readonly BarImageScaler expFullGauge = null!;

    protected override void OnSetup(int itemId, int itemCount, bool isNew, bool isLucky)
    {
        coinNameText?.SetText(tableFacade.GetItemNameSid(itemId));
        rewardCountText?.SetCount(itemCount, EIntToStringFormat.Number);
        gained = itemCount;
        before = tableFacade.GetExpLevelInfo(Math.Max(0, GetBefore(userExpInfo.Exp.CurrentValue, itemCount)));
        levelText.Text = $"{before.Level}";
        ShowExp(before.CurOfSegment);
    }

    protected override Task OnWait(CancellationToken token) => CountUp(before.CurOfSegment, before.CurOfSegment + gained, ShowExp, token);

    private void ShowExp(int count)
    {
        var isFull = !before.IsOverMaxLevel && count >= before.BaseOfSegment;
        ownedCountText.Text = before.IsOverMaxLevel ? "MAX" : $"{Numerals.Write(count)}/{Numerals.Write(before.BaseOfSegment)}";
        expGauge.Rate = isFull || before.IsOverMaxLevel ? 0 : count / (float)before.BaseOfSegment;
        expFullGauge.Rate = isFull ? 1 : 0;
        expOverMaxGauge.Rate = before.IsOverMaxLevel ? 1 : 0;
        normalLevelIconRoot.SetActiveIfNotNull(!isFull);
        fullLevelIconRoot.SetActiveIfNotNull(isFull);
    }
}
