namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <content>What special cards and towers give their side.</content>
public sealed partial class HUDInGamePresenter
{
    private const int DeckSize = 5;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly BoardLogicBuffPresenter[]? boardLogicBuffPresenters;

    [Part]
    private readonly RoadBuffPresenter? allyDebuffFirePresenter;

    [Part]
    private readonly RoadBuffPresenter? enemyDebuffFirePresenter;

    [Part]
    private readonly KubabaRunningPresenter? allyKubabaRunningPresenter;

    [Part]
    private readonly KubabaRunningPresenter? enemyKubabaRunningPresenter;

    [Part]
    private readonly NatalisTowerPresenter? allyNatalisTowerPresenter;

    [Part]
    private readonly NatalisTowerPresenter? enemyNatalisTowerPresenter;

    [Part]
    private readonly UIRgbTimerPresenter? rgbTimerPresenter;

    [Part]
    private readonly UIRgbTimerPresenter? enemyRgbTimerPresenter;

    [Part]
    private readonly UIRgbComboCounterPresenter? comboCounterPresenter;

    [Part]
    private readonly UIRgbComboCounterPresenter? enemyComboCounterPresenter;

    [Part]
    private readonly DecisiveDebuffPresenter? decisiveDebuffPresenter;

    /// <summary>Where the widgets of towers lie that have some of their own.</summary>
    [Part]
    private readonly Area? allyTowerSlotUIAnchor;

    /// <inheritdoc cref="allyTowerSlotUIAnchor"/>
    [Part]
    private readonly Area? enemyTowerSlotUIAnchor;

    public int KubabaCardId { get; set; } = 14037;

    private void SetupBuffs()
    {
        FollowFire(inGameModel.AllyDebuffFireValue, allyDebuffFirePresenter);
        FollowFire(inGameModel.EnemyDebuffFireValue, enemyDebuffFirePresenter);
        ShowKubabas();
        foreach (var model in inGameModel.BoardLogicBuffModels)
            ShowLogicBuff(model);
        inGameModel
            .BoardLogicBuffModels.OnAdd.Subscribe(
                this,
                static (added, hud) =>
                {
                    hud.ShowKubabas();
                    hud.ShowLogicBuff(added.Value);
                }
            )
            .DisposeOnHide(this);
        if (inGameModel.AllyNatalisTowerInfo is { } ally)
            allyNatalisTowerPresenter?.Show(ally).HideOnHide(this);
        if (inGameModel.EnemyNatalisTowerInfo is { } enemy)
            enemyNatalisTowerPresenter?.Show(enemy).HideOnHide(this);
        SetupRgb(FactionType.Ally, rgbTimerPresenter, comboCounterPresenter);
        SetupRgb(FactionType.Enemy, enemyRgbTimerPresenter, enemyComboCounterPresenter);
        decisiveDebuffPresenter?.Show(inGameModel.DecisiveDebuff, ConstCommon.decisive_round_debuff_dmg_down_max).HideOnHide(this);
        LoadBelialTowerPresenter(inGameModel.AllyTowerCardSlot?.BelialTowerSkill, allyTowerSlotUIAnchor).FireAndForget();
        LoadBelialTowerPresenter(inGameModel.EnemyTowerCardSlot?.BelialTowerSkill, enemyTowerSlotUIAnchor).FireAndForget();
        LoadMedbTowerPresenter(inGameModel.AllyTowerCardSlot?.MedbSpRuneAbility, allyTowerSlotUIAnchor).FireAndForget();
    }

    private void FollowFire(ReadOnlyReactiveProperty<int> value, RoadBuffPresenter? badge)
    {
        if (badge == null)
            return;

        value
            .Select(static fire => fire >= 1)
            .DistinctUntilChanged()
            .Subscribe(isBurning =>
            {
                if (isBurning)
                    badge.Show(value).HideOnHide(this);
                else
                    badge.Hide();
            })
            .DisposeOnHide(this);
    }

    private void ShowKubabas()
    {
        ShowKubabaRunningPresenter(allyKubabaRunningPresenter, FactionType.Ally);
        ShowKubabaRunningPresenter(enemyKubabaRunningPresenter, FactionType.Enemy);
    }

    /// <summary>There as soon as both of the card's buffs are.</summary>
    private void ShowKubabaRunningPresenter(KubabaRunningPresenter? presenter, FactionType faction)
    {
        var deck = faction == FactionType.Ally ? inGameModel.AllyDeck : inGameModel.EnemyDeck;
        if (presenter is null or { IsShow: true } || deck?.FindCardSlotIndex(KubabaCardId) is not (>= 0 and var index))
            return;

        var level = deck.GetCardSlot(index).Level;
        if (level < 1 || ConstCard.GetData(RuleType.Pvp, KubabaCardId, level, 1, 1) is not { } card)
            return;

        var row = FindLogicBuff(card.BoardLogicBuffParam.BuffGeneratorType, faction);
        var column = FindLogicBuff(card.BoardLogicBuffParam02.BuffGeneratorType, faction);
        if (row != null && column != null)
            presenter
                .Show(row.Score, card.BoardLogicBuffParam.MaxScore, column.Score, card.BoardLogicBuffParam02.MaxScore, faction)
                .HideOnHide(this);
    }

    private BoardLogicBuffModel? FindLogicBuff(BoardLogicBuffGeneratorType type, FactionType faction)
    {
        foreach (var model in inGameModel.BoardLogicBuffModels)
            if (model.IdCard == KubabaCardId && model.Faction == faction && model.GeneratorType == type)
                return model;

        return null;
    }

    private void ShowLogicBuff(BoardLogicBuffModel model)
    {
        foreach (var widget in boardLogicBuffPresenters ?? [])
            if (
                widget.BuffType == model.BuffType
                && widget.GeneratorType == model.GeneratorType
                && widget.CardId == model.IdCard
                && widget.Faction == model.Faction
            )
                widget.Show(model.BuffValue, model.Score, model.ReferenceValue).HideOnHide(this);
        foreach (var slot in (model.Faction == FactionType.Ally ? allyUnitSlotCards : enemyUnitSlotCards) ?? [])
            slot.SetBoardLogicBuffModel(model);
    }

    /// <summary>Only for decks with a card for which colours count.</summary>
    private void SetupRgb(FactionType faction, UIRgbTimerPresenter? timer, UIRgbComboCounterPresenter? combo)
    {
        if ((timer is null && combo is null) || !HasRgbCard(faction == FactionType.Ally ? inGameModel.AllyDeck : inGameModel.EnemyDeck))
            return;

        // before, the camera is near, and it would lie on a cell
        if (timer != null)
            worldObserver
                .HostState.Where(static state => state == GameState.Playing)
                .Take(1)
                .Subscribe(_ => timer.Show(worldObserver.TickValue, worldObserver.RandomSeed).HideOnHide(this))
                .DisposeOnHide(this);
        if (ConstCommon.rgb_combine_combo_base > 0 && worldObserver.GetRgbCombineCombo(faction) is { } count)
            combo?.Show(count).HideOnHide(this);
    }

    private static bool HasRgbCard(IDeck? deck)
    {
        for (var i = 0; i < DeckSize && deck is { Initialized.CurrentValue: true }; i++)
            if (deck.GetCardSlot(i).CombineActionType == CombineActionType.AddBoardBuffRgb)
                return true;

        return false;
    }

    private async Task LoadBelialTowerPresenter(IBelialTowerSkill? skill, Area? parent)
    {
        if (skill != null && await CreateTowerWidget<BelialTowerPresenter>(parent) is { } widget)
            widget.Show(skill);
    }

    private async Task LoadMedbTowerPresenter(IMedbSpRuneAbility? ability, Area? parent)
    {
        if (ability is { Active: true } && await CreateTowerWidget<MedbTowerPresenter>(parent) is { } widget)
            widget.Show(ability.TowerGauge, ability.TowerGaugeMax);
    }

    private async Task<T?> CreateTowerWidget<T>(Area? parent)
        where T : PresenterBase =>
        parent is null
            ? null
            : (await poolingPresenterFactory.Create<T>(parent, Showing))?.ReturnToPoolOnHide(poolingPresenterFactory).HideOnHide(this);
}
