namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;

/// <summary>
/// What a rune does for its card: which rune, whether to hold still, whether to tell what the next level adds, what the player can do with
/// the card, and whether the last level is shown.
/// </summary>
public sealed class SlotRuneStatPresenter : Presenter<IRuneModel, ReadOnlyReactiveProperty<bool>, bool, EWindowCardInfoMode, bool>
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image? statIconImage;

    [Part]
    private readonly TextSetter statNameText = null!;

    [Part]
    private readonly TextSetter statValueText = null!;

    [Part]
    private readonly TextTooltip? tooltip;

    protected override void OnSetup(
        IRuneModel rune,
        ReadOnlyReactiveProperty<bool> lockUpdate,
        bool increaseValueIfNextLevel,
        EWindowCardInfoMode mode,
        bool forceMaxLevel
    )
    {
        if (rune.TcRune is not { } row)
            return;

        statIconImage.SetSprite(spriteAssetContainer, row.buff_rid_icon);
        statNameText.SetExplained(row.buff_sid_name, tooltip, row.sid_tooltip);
        var isOwn = mode is EWindowCardInfoMode.DeckType or EWindowCardInfoMode.SettingType;
        if (forceMaxLevel)
        {
            statValueText.SetActive(mode == EWindowCardInfoMode.DeckType || rune.MaxLevelBuffValue > 0);
            statValueText.SetMarkup(Markup.Of($"<color=green>{GetDisplayValue(row, rune.MaxLevelBuffValue)}</color>"));
            return;
        }

        var showsGain = increaseValueIfNextLevel && mode == EWindowCardInfoMode.DeckType;
        // What the level is worth that the rune is lent on trial days, as the slot beside it shows; 0 without.
        var lentValue = rune.BoosterLevel.CombineLatest(
            rune.Level,
            rune.OwnedCard,
            (lent, own, isOwned) => isOwned && lent > own ? ConstRune.ModifyBasisValue(row, lent) : 0
        );
        Observable
            .CombineLatest(
                rune.BuffValue,
                rune.NextLevelBuffValue,
                rune.IsMaxLevel,
                lentValue,
                lockUpdate,
                static (value, next, isMaxLevel, lent, isLocked) => (value, next, isMaxLevel, lent, isLocked)
            )
            .Where(static now => !now.isLocked)
            .Subscribe(now =>
            {
                statValueText.SetActive(isOwn || now.value > 0);
                var isLent = now.lent > 0;
                var text = GetDisplayValue(row, isLent ? now.lent : now.value);
                statValueText.SetMarkup(
                    showsGain && !now.isMaxLevel && !isLent
                        ? Markup.Of($"{text} <color=green>({GetGain(row, now.value, now.next)})</color>")
                        : new Markup(text)
                );
            })
            .DisposeOnHide(this);
    }

    private static double GetValue(tc_rune row, int value) => value / (double)row.denominator;

    private string GetDisplayValue(tc_rune row, int value) =>
        statValueText.WithUnit(ScaledNumber.Format(GetValue(row, value), row.decimal_places), row.buff_sid_measure);

    private string GetGain(tc_rune row, int from, int to) =>
        statValueText.WithUnit(ScaledNumber.FormatGain(GetValue(row, from), GetValue(row, to), row.decimal_places), row.buff_sid_measure);
}
