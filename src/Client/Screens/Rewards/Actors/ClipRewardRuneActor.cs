namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A rune: whose it is, of which type, and how far its copies have come. The piece <c>RewardRune</c> draws it.</summary>
[JoinsParts("RewardRune")]
public class ClipRewardRuneActor : ClipRewardItemActor
{
    private const float ProgressSeconds = 0.5f;

    /// <summary>Whether it can't be upgraded yet; then its copies are only counted.</summary>
    private bool isLocked;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Part]
    private readonly SlotRuneRewardPresenter? slotRunePresenter;

    [Part]
    private readonly TextSetter? runeNameText;

    [Part]
    private readonly TextSetter? runeTypeText;

    [Part]
    private readonly TextSetter? runeLevelText;

    [Part]
    private readonly ClipProgressPresenter? progressPresenter;

    [Part]
    private readonly SceneObject? lockedRuneCountBar;

    [Part]
    private readonly CountAnimator? lockedRuneCountAnimator;

    [Part]
    private readonly SceneObject? newMark;

    /// <summary>"Type1" to "Type4".</summary>
    [Part]
    private readonly StateActivator typeActivator = null!;

    protected override string EntrySound => "card_reveal";

    protected override void OnSetup(int itemId, int itemCount, bool isNew, bool isLucky)
    {
        if (tableFacade.GetTable<TableRune>().GetValue(itemId, false) is not { } row)
        {
            Log.Error($"-76050|Not exist tc_rune {itemId}");
            return;
        }

        var type = (ERuneType)row.type;
        var rune = runeManager.GetRune(itemId);
        var level = rune?.Level.Value ?? 0;
        slotRunePresenter?.Show(row.id_card, type, itemCount);
        typeActivator.SetState($"{type}");
        runeNameText?.SetText(tableFacade.GetTable<TableCard>().GetValue(row.id_card, false)?.sid_name);
        runeTypeText?.SetText(type.ToSid(), text => type.InColour(text));
        runeLevelText.SetActiveIfNotNull(level > 0);
        runeLevelText?.SetTextFormat("card_level", level);
        newMark.SetActiveIfNotNull(isNew);
        ShowCount(rune, itemCount);
    }

    protected override Task OnWait(CancellationToken token) =>
        (isLocked ? lockedRuneCountAnimator?.Animate(ProgressSeconds, token) : progressPresenter?.AnimateProgress(ProgressSeconds, token))
        ?? Task.CompletedTask;

    private void ShowCount(IRuneModel? rune, int added)
    {
        isLocked = rune is not { IsLocked.CurrentValue: false, OwnedCard.CurrentValue: true };
        var before = rune is null ? 0 : GetBefore(rune.Count.CurrentValue, added);
        var now = rune is null ? 0 : before + added;
        lockedRuneCountBar.SetActiveIfNotNull(isLocked);
        if (isLocked)
        {
            progressPresenter?.Hide();
            lockedRuneCountAnimator?.SetCount(before, now, EIntToStringFormat.Number);
        }
        else
        {
            var required = rune!.IsMaxLevel.CurrentValue ? CountProgress.NoNextLevel : rune.RequiredCount.CurrentValue;
            progressPresenter?.Show(before, now, required);
        }
    }
}
