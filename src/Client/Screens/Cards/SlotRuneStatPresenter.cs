namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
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
        bool isOwn = mode is EWindowCardInfoMode.DeckType or EWindowCardInfoMode.SettingType;
        if (forceMaxLevel)
        {
            statValueText.SetActive(mode == EWindowCardInfoMode.DeckType || rune.MaxLevelBuffValue > 0);
            Write(row, $"<color=green>{GetDisplayValue(row, rune.MaxLevelBuffValue)}</color>");
            return;
        }

        bool showsGain = increaseValueIfNextLevel && mode == EWindowCardInfoMode.DeckType;
        Observable
            .CombineLatest(
                rune.BuffValue,
                rune.NextLevelBuffValue,
                rune.IsMaxLevel,
                lockUpdate,
                static (value, next, isMaxLevel, isLocked) => (value, next, isMaxLevel, isLocked)
            )
            .Where(static now => !now.isLocked)
            .Subscribe(now =>
            {
                statValueText.SetActive(isOwn || now.value > 0);
                string text = GetDisplayValue(row, now.value);
                string blank = string.IsNullOrEmpty(row.buff_sid_measure) ? "" : " ";
                Write(
                    row,
                    showsGain && !now.isMaxLevel ? $"{text}{blank}<color=green>({GetGain(row, now.value, now.next)})</color>" : text
                );
            })
            .DisposeOnHide(this);
    }

    private static double GetValue(tc_rune row, int value) => value / (double)row.denominator;

    private static string GetDisplayValue(tc_rune row, int value) => ScaledNumber.Format(GetValue(row, value), row.decimal_places);

    private static string GetGain(tc_rune row, int from, int to) =>
        ScaledNumber.FormatGain(GetValue(row, from), GetValue(row, to), row.decimal_places);

    /// <summary>Adds the unit, if there is one.</summary>
    private void Write(tc_rune row, string text) =>
        statValueText.SetRawText(
            string.IsNullOrEmpty(row.buff_sid_measure) ? text : $"{text} {statValueText.GetOrErrorString(row.buff_sid_measure)}"
        );
}
