namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>Who wrote something in the clan's chat. A tap on their portrait opens their profile.</summary>
[JoinsParts]
public sealed class ChatSenderSetter : Component
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly Button? userButton;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    public void Set(ClanMessage message, PresenterBase slot)
    {
        cardImageSetter?.SetCardImage(spriteAssetContainer, tableFacade, message.CardId, false);
        nickNameSetter?.Set(message.Nick ?? "", message.Pass);
        userButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowProfilePresenter>(window => window.Show(message.UserId)))
            .DisposeOnHide(slot);
    }
}
