namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A player of some clan has done something great.</summary>
[ResourceKey("Noti_Message_User_Clan_Text")]
public sealed class NotiMessageUserClanTextPresenter : Presenter<int, string, bool, bool, int, string, TextSetter.Setter>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly ClanImageSetter? clanImageSetter;

    [Part]
    private readonly Label? clanNameText;

    [Part]
    private readonly TextSetter? messageText;

    [Part]
    private readonly Button? closeButton;

    protected override void OnSetup(
        int cardId,
        string nick,
        bool pass,
        bool isInClan,
        int clanMark,
        string clanName,
        TextSetter.Setter message
    )
    {
        cardImageSetter?.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        nickNameSetter?.Set(nick, pass);
        clanImageSetter.SetActiveIfNotNull(isInClan);
        clanNameText.SetActiveIfNotNull(isInClan);
        if (isInClan)
        {
            clanImageSetter?.SetClanMark(clanMark);
            clanNameText.SetTextIfNotNull(clanName);
        }

        messageText?.Set(message);
        this.HideBy(closeButton);
    }
}
