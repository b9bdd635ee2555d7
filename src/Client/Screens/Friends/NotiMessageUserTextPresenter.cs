namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Another player wants something.</summary>
[ResourceKey("Noti_Message_User_Text")]
public sealed class NotiMessageUserTextPresenter : Presenter<int, string, int, TextSetter.Setter>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly TextSetter? messageText;

    [Part]
    private readonly Button? closeButton;

    protected override void OnSetup(int cardId, string nick, int passSeason, TextSetter.Setter message)
    {
        cardImageSetter?.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        nickNameSetter?.Set(nick, seasonModel.SeasonId.CurrentValue == passSeason);
        messageText?.Set(message);
        this.HideBy(closeButton);
    }
}
