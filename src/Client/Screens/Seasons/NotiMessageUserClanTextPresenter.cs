namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A player of some clan has done something great.</summary>
[ResourceKey("Noti_Message_User_Clan_Text")]
public sealed class NotiMessageUserClanTextPresenter : Presenter<CrownRecordInfo, TextSetter.Setter>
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

    protected override void OnSetup(CrownRecordInfo record, TextSetter.Setter message)
    {
        cardImageSetter?.SetCardImage(spriteAssetContainer, tableFacade, record.CardId, false);
        nickNameSetter?.Set(record.NickName, record.Pass);
        var isInClan = record.ClanId > 0;
        clanImageSetter.SetActiveIfNotNull(isInClan);
        clanNameText.SetActiveIfNotNull(isInClan);
        if (isInClan)
        {
            clanImageSetter?.SetClanMark(record.ClanMark);
            clanNameText.SetTextIfNotNull(record.ClanName);
        }

        messageText?.Set(message);
        this.HideBy(closeButton);
    }
}
