namespace Vorn.Tiel.UI;

using Google.Protobuf;
using R3;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <content>Cards and towers of both sides, and what the host tells of them.</content>
public sealed partial class HUDInGamePresenter : IHREventListener
{
    [Part]
    private readonly PlayerPlate? enemyPlate;

    [Part]
    private readonly SlotInGameCardPresenter[] allyUnitSlotCards = [];

    [Part]
    private readonly SlotInGameCardPresenter[]? enemyUnitSlotCards;

    [Part]
    private readonly SlotInGameTowerCardPresenter? allyTowerSlotCard;

    [Part]
    private readonly SlotInGameTowerCardPresenter? enemyTowerSlotCard;

    [Part]
    private readonly SlotTowerHPPresenter? allyTowerHPPresenter;

    [Part]
    private readonly SlotTowerHPPresenter? enemyTowerHPPresenter;

    [Part]
    private readonly ClipTowerSkillCutScene? allyTowerSkillCutScene;

    [Part]
    private readonly ClipTowerSkillCutScene? enemyTowerSkillCutScene;

    /// <summary>Asks for a unit, for as long as the board waits for one.</summary>
    [Part]
    private readonly SceneObject? unitChoice;

    /// <summary>What it is for.</summary>
    [Part]
    private readonly TextSetter? choiceReason;

    /// <summary>Flash of the screen's edges when the player's tower is hit.</summary>
    [Part]
    private readonly EdgeFlash? towerDamageFxAlly;

    /// <summary>The same about the other player.</summary>
    [Part]
    private readonly EdgeFlash? towerDamageFxEnemy;

    public void OnEvent(IHREvent hrEvent) { }

    public void OnMessageEvent(IMessage message)
    {
        if (message is EventChangeFastMode fastMode)
            ShowFastMode(fastMode.FastMode != 0);
        if (message is not EventTowerSkill skill)
            return;
        // Nothing came of it.
        if (skill is { TowerSkillType: (int)TowerSkillType.SummonTowerSummoneeIncTowerSummoneeBuffLevel, Arg1: 0 })
            return;

        // They lie in the same place.
        if (skill.IdUser == inGameModel.AllyPlayerData.UserId && inGameModel.AllyTowerCardSlot is { } ally)
        {
            enemyTowerSkillCutScene?.Hide();
            allyTowerSkillCutScene?.Show(ally);
        }
        else if (skill.IdUser == inGameModel.EnemyPlayerData?.UserId && inGameModel.EnemyTowerCardSlot is { } enemy)
        {
            allyTowerSkillCutScene?.Hide();
            enemyTowerSkillCutScene?.Show(enemy);
        }
    }

    private void AskForUnit(BoardEntity.State state)
    {
        var isAsked = state == BoardEntity.State.SelectUnit;
        unitChoice.SetActiveIfNotNull(isAsked);
        if (!isAsked || choiceReason is null)
            return;

        var reason = allyTowerSlotCard?.Question;
        choiceReason.Object.SetActive(reason != null);
        if (reason != null)
            choiceReason.SetText(reason);
    }

    private void SetupSlots()
    {
        inGameModel.PlayerBoardState.Subscribe(this, static (state, hud) => hud.AskForUnit(state)).DisposeOnHide(this);
        if (inGameModel.AllyTowerCardSlot is { } allyTower)
            allyTowerSlotCard?.Show(true, allyTower, inGameModel.Mana, inGameModel).HideOnHide(this);
        if (inGameModel.EnemyTowerCardSlot is { } enemyTower)
            enemyTowerSlotCard?.Show(false, enemyTower, null, null).HideOnHide(this);

        Follow(inGameModel.AllyDeck, allyUnitSlotCards, FactionType.Ally);
        Follow(inGameModel.EnemyDeck, enemyUnitSlotCards, FactionType.Enemy);
        inGameModel
            .OnSummonCardWithIndex.Where(static card => card.Reason == (int)UnitStateReason.Summon)
            .Subscribe(
                allyUnitSlotCards,
                static (card, slots) =>
                {
                    if (card.Index < slots.Length)
                        slots[card.Index].OnSummonCard((UnitStateReason)card.Reason);
                }
            )
            .DisposeOnHide(this);
    }

    private void Follow(IDeck? deck, SlotInGameCardPresenter[]? slots, FactionType faction) =>
        deck
            ?.Initialized.Where(static isThere => isThere)
            .Subscribe(_ =>
            {
                for (var i = 0; i < slots?.Length; i++)
                    slots[i].Show(i, deck.GetCardSlot(i), faction).HideOnHide(this);
            })
            .DisposeOnHide(this);

    private void SetupTowers()
    {
        // a partner's lost heart is far away, a rival's is good news for the player
        var (sound, side) = inGameModel.RuleType.IsCoopType() ? ("tower_dmg", FXExtraInfo.FactionEnemy) : ("rival_dmg", FXExtraInfo.None);
        Follow(inGameModel.AllyTowerHP, allyTowerHPPresenter, towerDamageFxAlly, "tower_dmg", FXExtraInfo.FactionAlly);
        Follow(inGameModel.EnemyTowerHP, enemyTowerHPPresenter, towerDamageFxEnemy, sound, side);
    }

    /// <summary>A hit on a tower is felt: the screen flashes, something breaks, and the ground shakes.</summary>
    private void Follow(
        ReadOnlyReactiveProperty<ITowerHPModel?>? tower,
        SlotTowerHPPresenter? slot,
        EdgeFlash? flash,
        string sound,
        FXExtraInfo side
    )
    {
        tower
            ?.Subscribe(
                slot,
                static (model, s) =>
                {
                    if (model != null)
                        s?.Show(model);
                    else
                        s?.Hide();
                }
            )
            .DisposeOnHide(this);
        tower
            ?.CurrentValue?.OnDamaged.Subscribe(_ =>
            {
                flash?.Play();
                CommonSFXDefines.Play(sound, side);
                FBXEventReceiver.OnCameraTrigger.OnNext("Tower_Hit");
            })
            .DisposeOnHide(this);
        if (slot != null)
            slot.HideOnHide(this);
    }

    private void SetupEvents()
    {
        events.Register<EventTowerSkill>(this).DisposeOnHide(this);
        events.Register<EventChangeFastMode>(this).DisposeOnHide(this);
    }
}
