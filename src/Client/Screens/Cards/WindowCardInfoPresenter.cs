namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Numerics;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.UI.Control;

/// <summary>
/// All about a card: who it is, what it does, its runes, and its next level. Shown with the card, its runes and what it offers. Openers that want
/// to hear what the player does with the card subscribe after the show, until the window hides.
/// </summary>
[ResourceKey("Window_Full_Card_Info")]
public sealed class WindowCardInfoPresenter : WindowPresenter<CardInfo, IEnumerable<IRuneModel>?, WindowCardMode>
{
    /// <summary>How the character comes forward when there is nothing else to see.</summary>
    private const float EnjoyedScale = 1.3f;
    private const float EnjoyedDepth = 420;
    private const float SecondsToEnjoy = 0.25f;

    /// <summary>Towers are tall, and there is less to tell about them.</summary>
    private const float TowerDepth = 110;

    private readonly Subject<Unit> onUse = new();

    /// <summary>A new level is celebrated: only its own button leads on.</summary>
    private bool isUpgrading;

    /// <summary>The window closes because the player puts the card to use.</summary>
    private bool isUsed;

    /// <summary>Where the layout has the character, and where this one stands.</summary>
    private Vector2 layoutPlace;
    private Vector2 place;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly INewContentsModel newContentsModel = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame tutorialNotifierOutGame = null!;

    [Part]
    private readonly CharacterViewImagePresenter characterImagePresenter = null!;

    /// <summary>The ground in the colour of the grade.</summary>
    [Part]
    private readonly CardGradeActivator cardGradeActivator = null!;

    [Part]
    private readonly WindowCardInfoDetailPresenter cardInfoPresenter = null!;

    [Part]
    private readonly WindowCardUpgradeResultPresenter upgradeResultPresenter = null!;

    /// <summary>The free ground around the character.</summary>
    [Part]
    private readonly Button closeArea = null!;

    /// <summary>The player wants to put the card to use; the window closes.</summary>
    public Observable<Unit> OnUseAsObservable => onUse;

    /// <summary>The player takes the card that is offered.</summary>
    public Observable<Unit> OnReceiveAsObservable => cardInfoPresenter.OnReceiveAsObservable;

    protected override void OnAwake() => layoutPlace = characterImagePresenter.Area.Offset;

    protected override void OnSetup(CardInfo card, IEnumerable<IRuneModel>? runes, WindowCardMode mode)
    {
        if (tableFacade.GetTable<TableCard>().GetValue(card.Id, false) is not { } row)
        {
            Log.Error($"tc_card 가 존재하지 않음. {card}");
            Hide();
            return;
        }

        if (row.DontShowCardInfoWindow())
        {
            if (row.GetCardType() is not ECardType.Undefined and var type)
                systemMessage.ShowMessage(type == ECardType.Tower ? "dummy_tower_outgame_sys" : "dummy_wisp_outgame_sys");
            Hide();
            return;
        }

        newContentsModel.ReadCard(card.Id);
        cardGradeActivator.SetActive(row.GetCardGrade());
        var character = new ReactiveProperty<string>(string.IsNullOrEmpty(row.rid_live2d) ? row.rid_prefab ?? "" : row.rid_live2d);
        place = layoutPlace + new Vector2(0, row.GetCardType() == ECardType.Tower ? TowerDepth : 0);
        characterImagePresenter.Area.Offset = place;
        characterImagePresenter.HideOnHide(this).Show(character.DisposeOnHide(this), false);

        closeArea.OnClick.Subscribe(this, static (_, window) => window.Close()).DisposeOnHide(this);
        cardInfoPresenter
            .OnUseAsObservable.Subscribe(_ =>
            {
                isUsed = true;
                Close();
            })
            .DisposeOnHide(this);
        Observable
            .Merge(cardInfoPresenter.OnOkAsObservable, cardInfoPresenter.OnCancelAsObservable, cardInfoPresenter.OnMoveForCharging)
            .Subscribe(this, static (_, window) => window.Close())
            .DisposeOnHide(this);
        cardInfoPresenter.OnEnjoyAsObservable.Subscribe(this, static (isOn, window) => window.Enjoy(isOn)).DisposeOnHide(this);
        cardInfoPresenter.OnUpgradeAsObservable.Where(static isDone => isDone).Subscribe(_ => ShowResult()).DisposeOnHide(this);
        upgradeResultPresenter.OnOkAsObservable.Subscribe(_ => ShowDetail()).DisposeOnHide(this);
        upgradeResultPresenter.OnCharge.Subscribe(this, static (_, window) => window.Hide()).DisposeOnHide(this);
        ShowDetail();
        tutorialNotifierOutGame.OnShowCardInfoWindow(closeButton);

        void ShowDetail()
        {
            SetUpgrading(false);
            upgradeResultPresenter.Hide();
            cardInfoPresenter.HideOnHide(this).Show(card, runes, mode);
        }

        void ShowResult()
        {
            SetUpgrading(true);
            characterImagePresenter.Celebrate();
            cardInfoPresenter.Hide();
            upgradeResultPresenter.HideOnHide(this).Show(card, runes);
        }
    }

    protected override void OnClose()
    {
        if (!isUpgrading)
            base.OnClose();
    }

    protected override void OnHide()
    {
        base.OnHide();
        SetUpgrading(false);
        if (!isUsed)
            return;

        isUsed = false;
        onUse.OnNext(Unit.Default); // openers still listen: what they subscribed to ends after this
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onUse.Dispose();
    }

    private void Enjoy(bool isOn)
    {
        var character = characterImagePresenter.Area;
        character.ScaleTo(isOn ? EnjoyedScale : 1, SecondsToEnjoy).InRealTime();
        character.SlideTo(place + new Vector2(0, isOn ? EnjoyedDepth : 0), SecondsToEnjoy).InRealTime();
    }

    private void SetUpgrading(bool isOn)
    {
        isUpgrading = isOn;
        closeButton.SetActiveIfNotNull(!isOn);
        if (Object.GetComponent<HideOnBackButton>() is { } backKey)
            backKey.ActionType = isOn ? EActionType.Ignore : EActionType.Hide;
    }
}
