#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

public sealed class WindowCardInfoDetailPresenter : Presenter<CardInfo, IEnumerable<IRuneModel>, WindowCardMode>
{
    [Part]
    private readonly SlotCardInfoPresenter slotCardInfoPresenter = null!;

    [Part]
    private readonly SlotRuneInfoPresenter? slotRuneInfoPresenter;

    [Part]
    private readonly SlotSkillInfoPresenter? slotSkillInfoPresenter;

    [Part]
    private readonly ScrollView slotAttributeScrollRect = null!;

    [Part]
    private readonly ScrollView slotSkillAttributeScrollRect = null!;

    [Part]
    private readonly CycleButton powerSelector = null!;

    [Part]
    private readonly CycleButton starSelector = null!;

    [Part]
    private readonly Toggle maxLevelToggle = null!;

    [Part]
    private readonly Toggle? runeToggle;

    [Part]
    private readonly Toggle? skillToggle;

    [Part]
    private readonly SceneObject? upgradeRoot;

    [Part]
    private readonly ButtonPurchasePresenter upgradeButton = null!;

    [Part]
    private readonly ButtonJokerCardPresenter jokerCardButton = null!;

    [Part]
    private readonly Label expText = null!;

    [Part]
    private readonly SceneObject? exchangeRoot;

    [Part]
    private readonly Area onyxEmitStart = null!;

    [Part]
    private readonly Animator? cardFeedbackAnimator;

    [Part]
    private readonly Button useButton = null!;

    [Part]
    private readonly TextSetter? useButtonText;

    [Part]
    private readonly Button useButton2 = null!;

    [Part]
    private readonly TextSetter? useButtonText2;

    [Part]
    private readonly Button okButton = null!;

    [Part]
    private readonly SceneObject? buttonGroupIfSelect;

    [Part]
    private readonly Button receiveButton = null!;

    [Part]
    private readonly Button cancelButton = null!;

    [Part]
    private readonly Button? favoriteButton;

    [Part]
    private readonly StateActivator? favoriteState;

    [Part]
    private readonly StateActivator? modeStateActivator;

    [Part]
    private readonly CardGradeActivator cardGradeActivator = null!;

    [Part]
    private readonly SceneObject[] gamObjectsForWispCard = [];

    [Part]
    private readonly Toggle? enjoyCharacterToggle;

    [Part]
    private readonly StateActivator enjoyCharacterStateActivator = null!;

    [Part]
    private readonly Animator? hideUIAnimator;

    [Part]
    private readonly SlotNotiSetter? runeButtonSlotNotiSetter;

    protected override void OnSetup(CardInfo cardInfo, IEnumerable<IRuneModel> runeModel, WindowCardMode windowCardMode) =>
        throw new NotImplementedException();
}
