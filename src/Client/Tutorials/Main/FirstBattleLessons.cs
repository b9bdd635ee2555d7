namespace Vorn.Tiel.Tutorials;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>
/// The lessons of the first battle. They stop the battle while somebody speaks, place units and mobs themselves, and let the player do one
/// thing at a time. The opponent never acts.
/// </summary>
internal sealed class FirstBattleLessons(TutorialServices services)
{
    /// <summary>The cell whose unit the player drags onto its like.</summary>
    private const int CombineFromIndex = 7;

    /// <summary>How far a mob has come when all of it can be seen. Few get much further.</summary>
    private const int InSight = 70_000;
    private const double SecondsToFindMob = 5;

    /// <summary>For how long the battle waits for what a touch leads to.</summary>
    private const float SecondsToMerge = 3;

    /// <summary>So that an arrow shows a tower instead of covering it; it is taller than a mob.</summary>
    private static readonly Vector3 AboveTower = new(0, 0.8f, 0);

    /// <summary>Where the opponent's units stand, and the player's.</summary>
    private static readonly int[] BotCells = [1, 8, 12, 4];
    private static readonly int[] UserCells = [1, 5, CombineFromIndex, 8];

    private readonly TutorialUtility utility = services.Utility;
    private readonly TutorialConfig config = services.Config;
    private readonly IWorldObserver world = Find<IWorldObserver>(services);
    private readonly InGameMode flow = Find<InGameMode>(services);
    private readonly InGameModel battle = Find<InGameModel>(services);
    private readonly ICheat cheat = Find<ICheat>(services);
    private readonly MobSystem mobs = Find<MobSystem>(services);
    private readonly IGlobalTouchEvent touches = Find<IGlobalTouchEvent>(services);
    private readonly FloatingPresenterFactory markers = Find<FloatingPresenterFactory>(services);
    private readonly ITutorialHelperInGame screen = Find<ITutorialHelperInGame>(services);

    /// <summary>What stands before the battle because of a lesson.</summary>
    private readonly HashSet<PresenterBase> shown = [];

    private int AllyId => battle.AllyPlayerData.UserId;

    private int EnemyId => battle.EnemyPlayerData?.UserId ?? 0;

    /// <summary>Ends with the last lesson, or as soon as it is cancelled. Then nothing of it is left in sight.</summary>
    public async Task Play(CancellationToken token)
    {
        try
        {
            await Teach(token);
        }
        finally
        {
            OfferSummon(true);
            OfferTower(true);
            foreach (var presenter in shown)
                if (presenter.IsAlive())
                    presenter.Hide();
        }
    }

    private async Task Teach(CancellationToken token)
    {
        cheat.CheatPauseWave(true);
        world.GetPlayer(FactionType.Enemy)!.UpdateAI = false;
        (battle.ProhibitSummon, battle.ProhibitTowerSkill, flow.SkipBossClip) = (true, true, true);
        await utility.Until(() => screen.InGameHUDShown.CurrentValue && flow.HudInGamePresenter.IsShow, token); // after the greeting
        OfferSummon(false);
        OfferTower(false);
        screen.WaveRoot.CurrentValue.SetActiveIfNotNull(false);
        screen.SurrenderRoot.CurrentValue.SetActiveIfNotNull(false);

        using (touches.LockInput())
        {
            await Run101(token);
            await Run102(token);
            await Run103(token);
            await Run104(token);
        }

        var slot = await Run105(token);
        battle.ProhibitSummon = false;
        OfferSummon(true);
        await Run106(token, slot);
        await Run107(token);
        await Run108(token);
    }

    /// <summary>What a battle is.</summary>
    private async Task Run101(CancellationToken token)
    {
        await utility.LockForSecond(0.7f, token);
        await Tap(await Say(1), token);
        var dialog = await Say(2);
        await Tap(dialog, token);
        dialog.Hide();
        await Save(EMainTutorialStep.Main1010);
    }

    /// <summary>Units. The player taps the button, and the lesson chooses who comes.</summary>
    private async Task Run102(CancellationToken token)
    {
        for (var i = 0; i < BotCells.Length; i++)
        {
            cheat.CheatSummonCard(EnemyId, BotCells[i], config.FirstBattleBotSummonIds[i], 1, false);
            await utility.LockForSecond(i < BotCells.Length - 1 ? 0.3f : 1, token);
        }

        var dialog = await Say(3);
        await utility.LockForSecond(1, token);
        GrantUpTo(GetSummonCost(UserCells.Length));
        OfferSummon(true);
        for (var i = 0; i < UserCells.Length; i++)
        {
            await ArrowTap(screen.SummonButton.CurrentValue?.Object, token);
            cheat.CheatSummonCard(AllyId, UserCells[i], config.FistBattleUserSummonIds[i], 1, true);
        }

        OfferSummon(false);
        await utility.LockForSecond(1, token);
        dialog.Hide();
        await Save(EMainTutorialStep.Main1020);
        await utility.LockForSecond(1, token);
    }

    /// <summary>Mobs, and the tower that they are after.</summary>
    private async Task Run103(CancellationToken token)
    {
        MobEntity? mob = null;
        while (mob is null) // the units may be quicker than the eye
        {
            cheat.CheatSummonMob(AllyId, config.FirstBattleStartMobId, 0, MobCreateType.MobSpawn, 1);
            mob = await FindMob(static mob => mob.Faction == FactionType.Ally, InSight, token);
        }

        cheat.CheatPauseGame(true);
        await Explain(4, mob.Transform, token);
        await Explain(5, world.GetTower(FactionType.Ally)!.Transform, token, AboveTower);
        cheat.CheatPauseWave(false);
        cheat.CheatPauseGame(false);
        await Save(EMainTutorialStep.Main1030);
    }

    /// <summary>Whom the player defeats, the opponent has to deal with.</summary>
    private async Task Run104(CancellationToken token)
    {
        MobEntity? sent = null;
        while (sent is null)
            sent = await FindMob(
                static mob => mob is { Faction: FactionType.Enemy, CreateType: MobCreateType.Die },
                4 * InSight, // it comes out from under the opponent's name
                token
            );
        cheat.CheatPauseGame(true);
        await Explain(6, sent.Transform, token);
        await Explain(7, sent.Transform, token);
        await Save(EMainTutorialStep.Main1040);
    }

    /// <summary>Two of a kind become something better. Until that is known, nothing but the board can be touched.</summary>
    /// <returns>The place in the deck of the card that came of it.</returns>
    private async Task<int> Run105(CancellationToken token)
    {
        var cells = world.GetBoard(FactionType.Ally).BoardViewData.Cells;
        using var allowing = Disposable.Create(cells, all => SetDisableTouch(all, false));
        using var buttons = LockButtons();
        SetDisableTouch(cells, true);
        foreach (var pair in UserCells[^2..]) // either may be dragged onto the other
            cells[pair].DisableTouch = false;

        ClipImageDialogPresenter dialog;
        using (touches.LockInput())
        {
            cheat.CheatPauseGame(false);
            await utility.LockForSecond(3, token);
            cheat.CheatPauseGame(true);
            dialog = await Say(8);
            await utility.LockForSecond(1, token);
        }

        cheat.CheatPauseWave(true);
        using var hiding = Disposable.Create(dialog, static clip => clip.Hide());
        var hint = await markers.Create<FloatingTargetDragPresenter>(cells[CombineFromIndex].Transform, Vector3.Zero);
        hint?.Show();
        using var hidingHint = Disposable.Create(hint, static shown => shown?.Hide());
        var merged = await WaitForMerge(token);
        cheat.CheatPauseWave(false);
        await Save(EMainTutorialStep.Main1050);
        return merged.Index;
    }

    /// <summary>The battle goes on only while the player does something: no mana piles up that they can't spend yet.</summary>
    private async Task<SummonCardInfo> WaitForMerge(CancellationToken token)
    {
        var merging = battle.OnSummonCardWithIndex.Until(static card => card.Reason == (int)UnitStateReason.CombineTgt, token);
        var deeds = touches.OnTouched.AsUnitObservable().Merge(touches.OnDragEnd.AsUnitObservable());
        while (!merging.IsCompleted)
        {
            cheat.CheatPauseGame(true);
            await deeds.Next(token);
            cheat.CheatPauseGame(false);
            await Task.WhenAny(merging, utility.WaitForSecond(SecondsToMerge, token));
        }

        return await merging;
    }

    /// <summary>A card of which all units get stronger.</summary>
    private async Task Run106(CancellationToken token, int slot)
    {
        await UntilMobsDie(5, token);
        Hold(true);
        if (screen.CardButtons.ElementAtOrDefault(slot) is { } button)
        {
            var dialog = await Say(9);
            GrantUpTo(battle.AllyDeck.GetCardSlot(slot).PowerUpCost.CurrentValue);
            await ArrowTap(button.Object, token);
            dialog.Hide();
        }

        Hold(false);
        await Save(EMainTutorialStep.Main1060);
    }

    /// <summary>The tower's skill, when it is needed.</summary>
    private async Task Run107(CancellationToken token)
    {
        await UntilMobsDie(3, token);
        for (var i = 0; i < 2; i++)
        {
            foreach (var user in new[] { AllyId, EnemyId })
                cheat.CheatSummonMob(user, config.FirstBattleBigMobId, 0, MobCreateType.MobSpawn, 0);
            await utility.WaitForSecond(i == 0 ? 2 : 1, token);
        }

        var pointers = await Task.WhenAll(BigMobs.ToArray().Select(mob => Mark(mob.Transform)));
        Hold(true);
        if (screen.TowerButton is { } button)
        {
            var dialog = await Say(10);
            GrantUpTo(battle.AllyTowerCardSlot?.TowerSkillCost.CurrentValue ?? 0);
            battle.ProhibitTowerSkill = false;
            OfferTower(true);
            await ArrowTap(button.Object, token);
            dialog.Hide();
            foreach (var pointer in pointers)
                pointer?.Hide();
        }

        Hold(false);
        await Save(EMainTutorialStep.Main1070);
    }

    /// <summary>The big ones are gone, and the rest is the player's own.</summary>
    private async Task Run108(CancellationToken token)
    {
        await utility.Until(() => !BigMobs.Any(), token);
        var dialog = await Say(11);
        await utility.WaitForSecond(3, token);
        dialog.Hide();
        await Save(EMainTutorialStep.Main1080);
    }

    private IEnumerable<MobEntity> BigMobs =>
        mobs.GetMobEntities.Where(mob =>
            mob.Faction == FactionType.Ally && mob.Id == config.FirstBattleBigMobId && mob.State.CurrentValue == (int)MobState.Normal
        );

    private IDisposable LockButtons()
    {
        var buttons = flow.HudInGamePresenter.Object.GetOrAddComponent<CanvasGroup>();
        buttons.Interactable = false;
        return Disposable.Create(buttons, static all => all.Interactable = true);
    }

    /// <summary>Lets it shine, or not while taps on it would do nothing.</summary>
    private void OfferSummon(bool offer)
    {
        if (screen.SummonButton.CurrentValue is { } button && button.IsAlive())
            button.Interactable = offer;
    }

    /// <inheritdoc cref="OfferSummon"/>
    private void OfferTower(bool offer)
    {
        if (screen.TowerButton is { } button && button.IsAlive())
            button.IsOffered = offer;
    }

    private static T Find<T>(TutorialServices services)
        where T : class =>
        services.Utility.ResolveOnInGame<T>() ?? throw new InvalidOperationException($"The first battle has no {typeof(T).Name}.");

    private static void SetDisableTouch(IEnumerable<CellViewData> cells, bool disable)
    {
        foreach (var cell in cells)
            cell.DisableTouch = disable;
    }

    private Task Save(EMainTutorialStep step) => services.Model.RequestSave(step);

    /// <summary>Anywhere. Whoever taps in the middle of a line gets the rest of it first.</summary>
    private async Task Tap(ClipImageDialogPresenter dialog, CancellationToken token)
    {
        dialog.WaitsForTap = true;
        await services.ScreenLock.WaitForClick().Next(token);
        if (!dialog.FinishLine())
            return;

        using var held = services.ScreenLock.Lock();
        await Stage.Current.NextFrame().While(token); // the same tap doesn't lead on, too
        await services.ScreenLock.WaitForClick().Next(token);
    }

    private Task ArrowTap(SceneObject? target, CancellationToken token) =>
        services.ScreenLock.WaitForArrowClick(target, EArrowDirection.RightBottom).Next(token);

    /// <summary>Stops the battle and what comes next, or lets them go on.</summary>
    private void Hold(bool hold)
    {
        cheat.CheatPauseGame(hold);
        cheat.CheatPauseWave(hold);
    }

    /// <summary>Speaks about something that an arrow points at, until the player wants to go on.</summary>
    private async Task Explain(int dialogId, Transform subject, CancellationToken token, Vector3 above = default)
    {
        var marker = await Mark(subject, above);
        var dialog = await Say(dialogId);
        await utility.LockForSecond(1, token);
        await Tap(dialog, token);
        dialog.Hide();
        marker?.Hide();
    }

    private async Task<ClipImageDialogPresenter> Say(int dialogId)
    {
        var dialog = await utility.ShowImageDialog(dialogId);
        shown.Add(dialog);
        return dialog;
    }

    /// <param name="above">Where a tower ends; nothing for somebody on the road.</param>
    private async Task<FloatingTargetPresenter?> Mark(Transform subject, Vector3 above = default)
    {
        if (await markers.Create<FloatingTargetPresenter>(subject, above) is not { } marker)
            return null;

        marker.IsBeside = above == default;
        marker.Show();
        shown.Add(marker);
        return marker;
    }

    /// <summary>A mob that has come so far; none when none stays alive for so long. With time the first glimpse of one will do.</summary>
    /// <remarks>Those that are on their way over from the other road can't be seen yet.</remarks>
    private async Task<MobEntity?> FindMob(Func<MobEntity, bool> isMeant, int distance, CancellationToken token)
    {
        MobEntity? found = null;
        var start = Stage.Current.Time.RealNow;
        await utility.Until(
            () =>
            {
                var waited = Stage.Current.Time.RealNow - start;
                var least = distance * (1 - waited / SecondsToFindMob);
                found = mobs.GetMobEntities.FirstOrDefault(mob =>
                    isMeant(mob) && mob.Valid() && mob.Object.IsActive && mob.Position > least
                );
                return found != null || waited > SecondsToFindMob;
            },
            token
        );
        return found;
    }

    /// <summary>Counts from now on, and on the player's road only.</summary>
    private static Task UntilMobsDie(int count, CancellationToken token) =>
        MessageBroker
            .Default.Receive<MobEntityStateChanged>()
            .Where(static change => (MobState)change.MobState == MobState.Died && change.MobEntity.Faction == FactionType.Ally)
            .Take(count)
            .LastAsync(token);

    /// <summary>Every summon costs more than the one before.</summary>
    private int GetSummonCost(int count) =>
        world.GetPlayer(FactionType.Ally)?.PlayerData is { World: var ally } ? Enumerable.Range(0, count).Sum(ally.GetSummonPrice) : 0;

    /// <summary>Gives the player what is missing to so much mana.</summary>
    private void GrantUpTo(int mana)
    {
        if (battle.Mana.CurrentValue < mana)
            cheat.CheatMana(AllyId, mana - battle.Mana.CurrentValue);
    }
}
