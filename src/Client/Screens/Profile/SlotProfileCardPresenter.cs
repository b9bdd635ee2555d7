namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>One card of a deck, with its level. Where the layout makes it a button, a tap tells all about it.</summary>
public sealed class SlotProfileCardPresenter : Presenter<CardInfo, IEnumerable<IRuneModel>, EWindowCardInfoMode>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    [Part]
    private readonly TextSetter? cardLevelText;

    protected override void OnSetup(CardInfo cardInfo, IEnumerable<IRuneModel> runeModels, EWindowCardInfoMode mode)
    {
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, cardInfo.Id, cardInfo.IsActiveSpecialRune.Value);
        cardInfo.Level.CombineLatest(cardInfo.BoosterLevel, int.Max).Subscribe(ShowLevel).DisposeOnHide(this); // as it will fight
        this.BindToOnClick(() => OnClick(cardInfo, runeModels, mode)).DisposeOnHide(this);
    }

    private async Task OnClick(CardInfo cardInfo, IEnumerable<IRuneModel> runeModels, EWindowCardInfoMode mode)
    {
        await rootCanvasPresenterFactory.Open<WindowCardInfoPresenter>(window =>
            window.Show(cardInfo, runeModels, WindowCardMode.Create(mode))
        );
    }

    private void ShowLevel(int level)
    {
        cardLevelText.SetActiveIfNotNull(level > 0);
        cardLevelText.SetTextFormatIfNotNull("card_level", level);
    }
}
