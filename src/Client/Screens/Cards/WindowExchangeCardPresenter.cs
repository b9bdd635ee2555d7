namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Asks whether jokers may stand in for the copies that a card still needs: which card, and who hears the answer.</summary>
[ResourceKey("Window_Card_Exchange")]
public sealed class WindowExchangeCardPresenter : WindowPresenter<CardInfo, IObserver<bool>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly CardUpgradeChecker cardUpgradeChecker = null!;

    [Part]
    private readonly Image jokerCardImage = null!;

    [Part]
    private readonly Label jokerCardCountText = null!;

    [Part]
    private readonly SlotCardPresenter slotCardPresenter = null!;

    [Part]
    private readonly Button exchangeButton = null!;

    protected override void OnSetup(CardInfo card, IObserver<bool> onAnswer)
    {
        var answer = new OwedAnswer<bool>(onAnswer).DisposeOnHide(this);
        var needed = cardUpgradeChecker.GetRequiredCardCount(card.Id, card.Level.Value + 1) - card.Count.Value;
        jokerCardImage.SetSprite(spriteAssetContainer, SpriteNameUtility.GetJokerCardIconName(tableFacade.GetCardGrade(card.Id)));
        jokerCardCountText.Text = $"x{Numerals.Write(needed)}";
        slotCardPresenter.HideOnHide(this).Show(card);
        exchangeButton
            .BindToOnClick(() =>
            {
                answer.OnNext(true);
                Hide();
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);
    }
}
