namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <content>How cards get into the deck, what else can be set, and what comes of it.</content>
public sealed partial class WindowCardSettingPresenter
{
    private const int LeastCardLevel = 9;
    private const int CardLevels = 5;
    private const int RuneLevels = 9;
    private const int SpecialRuneLevels = 6;

    private readonly ReactiveProperty<bool> isDeckComplete = new();
    private readonly ReactiveProperty<int> leftMasteryPoint = new();
    private bool isConfirmed;

    [Part]
    private readonly PanelChangeCardPresenter changeCardPresenter = null!;

    [Part]
    private readonly Button masteryButton = null!;

    [Part]
    private readonly SceneObject masteryPointRoot = null!;

    [Part]
    private readonly Label masteryPointText = null!;

    /// <summary>The level of all cards.</summary>
    [Part]
    private readonly CycleButton cycleButton = null!;

    [Part]
    private readonly CycleButton normalRuneCycleButton = null!;

    [Part]
    private readonly CycleButton specialRuneCycleButton = null!;

    [Part]
    private readonly Button cancelButton = null!;

    [Part]
    private readonly Button randomButton = null!;

    [Part]
    private readonly Button confirmButton = null!;

    [Part]
    private readonly TextSetter confirmText = null!;

    protected override void OnDestroy()
    {
        base.OnDestroy();
        isDeckComplete.Dispose();
        leftMasteryPoint.Dispose();
    }

    private void SetupMastery()
    {
        leftMasteryPoint.Value = 0;
        masteryButton.SetActiveIfNotNull(model.MasteryPresenterModel != null);
        if (model.MasteryPresenterModel is not { } masteries)
            return;

        masteryButton
            .BindToOnClick(() => rootCanvasPresenterFactory.Open<WindowMasteryPresenter>(w => w.Show(masteries, deck.Tower, deck.Units)))
            .DisposeOnHide(this);
        masteries
            .MasteryAccessor?.TotalPoint.CombineLatest(masteries.MaxMasteryPoint, static (spent, all) => all - spent)
            .Subscribe(left =>
            {
                leftMasteryPoint.Value = left;
                masteryPointRoot.SetActive(left > 0);
                masteryPointText.Text = $"{left}";
            })
            .DisposeOnHide(this);
    }

    private void SetupLevels()
    {
        cardDeckSorter.SetLevelActive(!model.EnableModifyDefaultLevel);
        Setup(
            cycleButton,
            model.EnableModifyDefaultLevel,
            Enumerable.Range(LeastCardLevel, CardLevels),
            model.DefaultLevel?.CurrentValue ?? 0,
            static level => TextSetter.FromFormat("card_level", level),
            model.RequestModifyDefaultLevel
        );
        Setup(
            normalRuneCycleButton,
            model.EnableModifyNormalRuneLevel,
            Enumerable.Range(0, RuneLevels),
            model.NormalRuneLevel,
            static level => TextSetter.FromRawText($"{level}"),
            model.RequestModifyNormalRuneLevel
        );
        Setup(
            specialRuneCycleButton,
            model.EnableModifySpecialRuneLevel,
            Enumerable.Range(0, SpecialRuneLevels),
            model.SpecialRuneLevel,
            static level => TextSetter.FromRawText($"{level}"),
            model.RequestModifySpecialRuneLevel
        );
    }

    private void Setup(
        CycleButton button,
        bool isEnabled,
        IEnumerable<int> levels,
        int level,
        Func<int, TextSetter.Setter> name,
        Action<int> request
    )
    {
        button.SetActiveIfNotNull(isEnabled);
        if (!isEnabled)
            return;

        int[] choices = [.. levels];
        button
            .Setup([.. choices.Select(choice => new CycleButton.Mode(Setter: name(choice)))], Math.Max(0, Array.IndexOf(choices, level)))
            .FireAndForget();
        button.index.Where(static at => at >= 0).Subscribe(at => request(choices[at])).DisposeOnHide(this);
    }

    private void SetupButtons()
    {
        isConfirmed = false;
        cancelButton.SetActiveIfNotNull(model.Cancelable);
        Object.GetOrAddComponent<HideOnBackButton>().ActionType = model.Cancelable ? EActionType.Hide : EActionType.Ignore;
        cancelButton.OnClick.Subscribe(this, static (_, window) => window.Hide()).DisposeOnHide(this);
        randomButton.SetActiveIfNotNull(model.EnableAutoSetting);
        randomButton.OnClick.Subscribe(this, static (_, window) => window.OnClickRandom()).DisposeOnHide(this);
        confirmText.Set(model.ConfirmTextSetter ?? TextSetter.FromSid("answer_ok"));
        confirmButton.AsDecision().Subscribe(this, static (_, window) => window.OnClickConfirm()).DisposeOnHide(this);
        isDeckComplete
            .CombineLatest(leftMasteryPoint, static (isComplete, left) => isComplete && left == 0)
            .Subscribe(confirmButton, static (isReady, button) => button.Object.GetOrAddComponent<CanvasGroup>().IsGrey = !isReady)
            .DisposeOnHide(this);
    }

    private void OnClickRandom()
    {
        changeCardPresenter.Hide();
        deck.Draw(new RandomEngine());
        if (model.MasteryPresenterModel is { MasteryAccessor: { } masteries, MaxMasteryPoint.CurrentValue: var points })
            masteries.SetMasteries(tableFacade.GetTable<TableMastery>().GetRandomMasteries(points), points);
        ShowChange();
    }

    private void OnClickConfirm()
    {
        changeCardPresenter.Finish();
        if (!deck.IsComplete || leftMasteryPoint.Value != 0)
        {
            Log.Info("아직 세팅이 안끝났음");
            systemMessage.ShowMessage("challenge_deck_incomplete_alert");
            if (deck.IsComplete)
                masteryButton.Area.Play(Movement.Jump);
            return;
        }

        isConfirmed = true;
        Hide();
    }

    /// <summary>However the window closes, the model hears of it once.</summary>
    private void Answer()
    {
        model.OnResult.OnNext(
            new CardSettingResult(
                isConfirmed ? ECardSettingResult.Select : ECardSettingResult.Cancel,
                deck.Tower?.Id ?? 0,
                [.. deck.Units.Select(static card => card?.Id ?? 0)],
                model.MasteryPresenterModel?.MasteryAccessor,
                isConfirmed ? model.NormalRuneLevel : 0,
                isConfirmed ? model.SpecialRuneLevel : 0
            )
        );
        if (!model.OnResult.IsDisposed) // whoever has heard may be done with the model
            model.OnResult.OnCompleted();
    }

    private Task OnClickUnitSlot(int place)
    {
        Log.Info($"onclick index {place}, ");
        var card = deck.Units[place];
        if (changeCardPresenter.IsShow)
        {
            if (deck.IsFixed(card))
                Log.Info("WindowCardSettingPresenter - 해당 카드는 락 되었다.");
            else
                changeCardPresenter.Choose(place, selectSlots[place].Button.Area);
            return Task.CompletedTask;
        }

        return card is null ? Task.CompletedTask
            : deck.IsFixed(card) ? ShowCardInfo(card, null)
            : ShowCardInfo(card, WindowCardMode.Create(EWindowCardInfoMode.SettingType).SetUseButtonToSwitchPosition());
    }

    private void UseCard(CardInfo card)
    {
        if (!card.IsTower(cardTable))
        {
            StartChangeSequence(card);
            return;
        }

        deck.SetTower(card);
        ShowChange();
        selectTowerSlot.Button.Area.Play(Movement.Jump);
    }

    private void StartChangeSequence(CardInfo card)
    {
        simpleDeckInfo.HideImmediately();
        var places = selectSlots.Where((_, place) => !deck.IsFixed(deck.Units[place])).Select(static slot => slot.Button);
        changeCardPresenter.AskForPlace(
            this,
            card,
            () => deck.Units,
            scrollRect,
            [.. places],
            place =>
            {
                deck.PutUnit(card, place);
                ShowChange();
            }
        );
    }

    private void ShowChange()
    {
        if (!IsShow)
            return; // the window closes with the card

        UpdateDeck();
        UpdateOwnedCards();
        scrollRect.Position = 0;
    }
}
