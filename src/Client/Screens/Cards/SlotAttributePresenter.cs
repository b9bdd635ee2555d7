namespace Vorn.Tiel.UI;

using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;

/// <summary>
/// A line about a card: what it does, and how much of it. It follows the levels that the player chooses to look at, and says what the card's
/// next level adds.
/// </summary>
[ResourceKey("Slot_Attribute")]
public sealed class SlotAttributePresenter : Presenter<IAttributePresenterModel, EWindowCardInfoMode>
{
    private const int MostStars = 7;
    private const string Simulated = "#cc30fcff";

    [Inject]
    private readonly AttributePresenterModelManager attributePresenterModelManager = null!;

    [Inject]
    private readonly AttributeExpression attributeExpression = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly CardUpgradeChecker cardUpgradeChecker = null!;

    [Part]
    private readonly Image iconImage = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly TextSetter valueText = null!;

    [Part]
    private readonly TextTooltip tooltip = null!;

    /// <summary>Shows what a new level of the card has changed.</summary>
    public SlotAttributePresenter ShowInUpgrade(IAttributePresenterModel row)
    {
        if (!BeginShowing())
            return this;

        var attribute = ShowName(row);
        var expression = Express(row, row.Value.CurrentValue, row.NextLevelValue.CurrentValue, 0);
        var now = valueText.WithUnit(expression.ValueText, attribute.sid_measure);
        var next = valueText.WithUnit(expression.UpgradedValueText, attribute.sid_measure);
        valueText.SetMarkup(Markup.Of($"{now} <sprite name=\"arrow_right\"> <color=green>{next}</color>"));
        return this;
    }

    protected override void OnSetup(IAttributePresenterModel row, EWindowCardInfoMode mode)
    {
        var attribute = ShowName(row);
        Observable
            .CombineLatest(
                attributePresenterModelManager.PowerLevel,
                attributePresenterModelManager.StarLevel,
                attributePresenterModelManager.ToggleCardMaxLevel,
                row.Value,
                row.NextLevelValue,
                static (power, stars, isMaxLevel, value, next) => (power, stars, isMaxLevel, value, next)
            )
            .Subscribe(now => ShowValue(row, attribute, mode, now.power, now.stars, now.isMaxLevel, now.value, now.next))
            .DisposeOnHide(this);
    }

    private tc_card_attr ShowName(IAttributePresenterModel row)
    {
        var attribute = tableFacade.GetTable<TableCardAttr>()[row.AttributeId];
        iconImage.SetSprite(spriteAssetContainer, row.Icon);
        nameText.SetExplained(row.AttributeName, tooltip, attribute.sid_tooltip);
        return attribute;
    }

    private void ShowValue(
        IAttributePresenterModel row,
        tc_card_attr attribute,
        EWindowCardInfoMode mode,
        int power,
        int stars,
        bool isMaxLevel,
        long value,
        long next
    )
    {
        if (stars == MostStars && !string.IsNullOrEmpty(attribute.sid_star7))
        {
            valueText.SetText(attribute.sid_star7);
            return;
        }

        var simulated = row.GetValue(power, stars);
        var expression = Express(row, value, next, simulated);
        if (!expression.IsRawText)
        {
            valueText.SetText(expression.ValueText);
            return;
        }

        var number = valueText.WithUnit(expression.ValueText, attribute.sid_measure);
        var grows = row.IsChangedAsCardLevelUp;
        var text = isMaxLevel && grows ? Markup.Of($"<color=green>{number}</color>") : new Markup(number);
        if (power > 1 || stars > 1)
        {
            if (value != simulated)
            {
                var simulatedNumber = valueText.WithUnit(expression.SimulatedValueText, attribute.sid_measure);
                text = Markup.Of($"{text} <sprite name=\"arrow_right\" color={Simulated}> <color={Simulated}>{simulatedNumber}</color>");
            }
        }
        else if (
            grows
            && !isMaxLevel
            && mode == EWindowCardInfoMode.DeckType
            && expression.UpgradedValueText != expression.ValueText // what is too small to be read isn't told as "+0"
            && row.CardLevel < cardUpgradeChecker.GetMaxLevel(row.CardId)
        )
        {
            text = Markup.Of($"{text}<color=green> ({valueText.WithUnit(expression.NextValueText, attribute.sid_measure)})</color>");
        }

        valueText.SetMarkup(text);
    }

    private IExpression Express(IAttributePresenterModel row, long value, long next, long simulated) =>
        attributeExpression.GetExpression(row.AttributeType, value, next, simulated, row.Extra1);
}
