namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Offers jokers in the place of the copies that a card's next level still takes.</summary>
public sealed class ButtonJokerCardPresenter : Presenter<CardInfo>
{
    private readonly Subject<int> onExchanged = new();

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly JokerCardModel jokerCardModel = null!;

    [Inject]
    private readonly CardUpgradeChecker cardUpgradeChecker = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly Button selfButton = null!;

    [Part]
    private readonly Image jokerIconImage = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly GrayScaleController grayScaleController = null!;

    /// <summary>How many jokers the player wants to give, each time that they have enough.</summary>
    public Observable<int> OnExchanged => onExchanged;

    protected override void OnSetup(CardInfo card)
    {
        var grade = tableFacade.GetCardGrade(card.Id);
        var jokers = jokerCardModel.GetCount(grade);
        jokerIconImage.SetSprite(spriteAssetContainer, SpriteNameUtility.GetJokerCardIconName(grade));
        card.Level.CombineLatest(card.Count, jokers, static (_, _, owned) => owned)
            .Where(_ => card.Level.Value < cardUpgradeChecker.GetMaxLevel(card.Id))
            .Subscribe(owned =>
            {
                var needed = CountNeeded(card);
                countText.SetCount(needed, EIntToStringFormat.Number);
                countText.Ink = owned < needed ? Theme.Bad.Deep : null;
                grayScaleController.SetGrayScale(owned < needed);
            })
            .DisposeOnHide(this);
        selfButton
            .BindToOnClick(() =>
            {
                var needed = CountNeeded(card);
                if (jokers.CurrentValue < needed)
                    systemMessage.ShowMessage("joker_lack_msg");
                else
                    onExchanged.OnNext(needed);
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onExchanged.Dispose();
    }

    private int CountNeeded(CardInfo card) => cardUpgradeChecker.GetRequiredCardCount(card.Id, card.Level.Value + 1) - card.Count.Value;
}
