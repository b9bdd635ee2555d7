#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class SlotProfileUserInfoPresenter : Presenter<IProfilePresenterModel>
{
    [Part]
    private readonly NickNameSetter? nickNameSetter;

    [Part]
    private readonly Label? userTagText;

    [Part]
    private readonly BandImageSetter? bandImageSetter;

    [Part]
    private readonly Label? levelText;

    [Part]
    private readonly TextSetter? arenaText;

    [Part]
    private readonly CrownIconSetter? crownIconSetter;

    [Part]
    private readonly Label? crownText;

    [Part]
    private readonly CardImageSetter? favoriteCard;

    [Part]
    private readonly Button? changeNicknameButton;

    [Part]
    private readonly Button? requestInviteFriendButton;

    [Part]
    private readonly SceneObject? inviteButtonRoot;

    protected override void OnSetup(IProfilePresenterModel profilePresenterModel) => throw new NotImplementedException();
}
