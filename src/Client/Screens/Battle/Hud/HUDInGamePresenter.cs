namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// All that lies over a battle: mana and the summon button, waves and the boss to come, both players' cards and towers, and the way out.
/// It owns nothing of the battle; what it shows comes from the battle's model, and the player's wishes go back through it.
/// </summary>
[ResourceKey("HUD_InGame")]
public sealed partial class HUDInGamePresenter : Presenter
{
    [Inject]
    private readonly HREventSystem events = null!;

    [Inject]
    private readonly IInGameModel inGameModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly Label manaText = null!;

    /// <summary>What has just come in.</summary>
    [Part]
    private readonly ManaNotices? manaNotices;

    [Part]
    private readonly Label summonManaText = null!;

    [Part]
    private readonly Button summonButton = null!;

    /// <summary>In place of the price when no unit fits onto the board.</summary>
    [Part]
    private readonly SceneObject? fullText;

    /// <summary>Runs over the button when there is enough mana again.</summary>
    [Part]
    private readonly Gleam? gleam;

    private ReadOnlyReactiveProperty<ESummonButtonState>? canSummonState;

    /// <summary>None before the first show.</summary>
    public ReadOnlyReactiveProperty<ESummonButtonState>? CanSummonState => canSummonState;

    /// <summary>Somebody tapped what costs more mana than there is.</summary>
    internal void TellLackOfMana() => manaNotices?.TellLack(manaText);

    protected override void OnSetup()
    {
        SetupWaysOut();
        SetupReplay();
        enemyPlate?.Set(inGameModel.EnemyPlayerData, inGameModel.EnemyDeck);
        SetupWaves();
        inGameModel.Mana.SubscribeToText(manaText).DisposeOnHide(this);
        if (manaNotices != null)
            inGameModel
                .EventManaObtainTxt.Merge(inGameModel.OnMasteryAddMana)
                .Subscribe(manaNotices, static (mana, notices) => notices.Add(mana))
                .DisposeOnHide(this);
        game.OnClientError.Where(static code => Refusal.IsForMana(code))
            .Subscribe(this, static (_, hud) => hud.TellLackOfMana())
            .DisposeOnHide(this);
        inGameModel.SummonCost.SubscribeToText(summonManaText).DisposeOnHide(this);
        SetupSummon();
        SetupSlots();
        SetupTowers();
        SetupBuffs();
        SetupMode();
        SetupEvents();
    }

    protected override void OnHide()
    {
        base.OnHide();
        hudInGame?.OnHide();
    }

    private void SetupSummon()
    {
        canSummonState = inGameModel
            .Mana.CombineLatest(
                inGameModel.SummonCost,
                inGameModel.IsEmptyCellExist,
                inGameModel.PlayerBoardState,
                inGameModel.CanPlayerAction,
                (_, _, _, _, _) => inGameModel.SummonState
            )
            .ToReadOnlyReactiveProperty()
            .DisposeOnHide(this);
        canSummonState.Subscribe(this, static (state, hud) => hud.ShowSummonState(state)).DisposeOnHide(this);
        canSummonState
            .Pairwise()
            .Where(static change => change is (ESummonButtonState.InsufficientMana, ESummonButtonState.CanSummon))
            .Where(summonButton, static (_, button) => button.Interactable) // a lesson may come to it later
            .Subscribe(this, static (_, hud) => hud.ShowEnoughMana())
            .DisposeOnHide(this);
        if (inGameModel.CanControl)
            summonButton.OnClick.Subscribe(this, static (_, hud) => hud.OnSummonClicked()).DisposeOnHide(this);
    }

    private void ShowSummonState(ESummonButtonState state)
    {
        summonButton.Object.GetOrAddComponent<GrayScaleController>().SetGrayScale(state != ESummonButtonState.CanSummon);
        var isFull = state == ESummonButtonState.InsufficientBoard;
        fullText.SetActiveIfNotNull(isFull);
        summonManaText.Object.SetActive(!isFull || fullText is null);
    }

    private void ShowEnoughMana()
    {
        summonButton.Area.Play(Movement.Release);
        CommonSFXDefines.Play("summon_ready", FXExtraInfo.FactionAlly);
        gleam?.Play();
        manaNotices?.EndLack();
    }

    private void OnSummonClicked()
    {
        switch (canSummonState!.CurrentValue)
        {
            case ESummonButtonState.CanSummon:
                inGameModel.RequestSummon();
                break;
            case ESummonButtonState.InsufficientBoard:
                systemMessage.Refuse(summonButton.Area, "ingame_insufficient_board_msg");
                break;
            case ESummonButtonState.InsufficientMana:
                Refusal.RefuseForMana(summonButton.Area);
                break;
            case ESummonButtonState.PlayerCannotAction:
                systemMessage.RefuseForFallenTower(summonButton.Area, inGameModel);
                break;
        }
    }
}
