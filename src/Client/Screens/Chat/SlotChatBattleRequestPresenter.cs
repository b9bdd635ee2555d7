#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public class SlotChatBattleRequestPresenter : Presenter<ClanMessage>
{
    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly Label? messageText;

    [Part]
    private readonly SceneObject? timeRoot;

    [Part]
    private readonly TextSetter? leftTimeText;

    [Part]
    private readonly TextSetter? modeText;

    [Part]
    private readonly Button? playButton;

    [Part]
    private readonly SceneObject? readyTextRoot;

    protected override void OnSetup(ClanMessage clanMessage) => throw new NotImplementedException();
}
