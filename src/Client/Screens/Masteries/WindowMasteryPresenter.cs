namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.Tutorials;
using Vorn.Tiel.UI.Control;

/// <summary>Where the player spends points on the masteries of a deck. The changes are saved when it closes.</summary>
[ResourceKey("Window_Mastery")]
public sealed class WindowMasteryPresenter : WindowPresenter<IMasteryPresenterModel, CardInfo?, IEnumerable<CardInfo?>>
{
    private readonly ReactiveProperty<int> leftPoint = new();
    private IMasteryPresenterModel? model;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IRuneManager runeManager = null!;

    [Inject]
    private readonly MasteryTutorialProcessor masteryTutorialProcessor = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly SlotCardPresenter towerCardSlot = null!;

    [Part]
    private readonly SlotCardPresenter[] unitCardSlots = [];

    [Part]
    private readonly Label remainPointText = null!;

    [Part]
    private readonly SlotMasteryLinePresenter[] lineSlots = [];

    [Part]
    private readonly SceneObject expRoot = null!;

    [Part]
    private readonly BarImageScaler expImage = null!;

    [Part]
    private readonly Label expText = null!;

    /// <summary>Says when there will be another point.</summary>
    [Part]
    private readonly SceneObject nextPointDescText = null!;

    [Part]
    private readonly Button infoButton = null!;

    protected override void OnSetup(IMasteryPresenterModel masteryPresenterModel, CardInfo? tower, IEnumerable<CardInfo?> units)
    {
        model = masteryPresenterModel;
        titleText.Set(model.TitleSetter);
        ShowCard(towerCardSlot, tower);
        foreach (var (slot, card) in unitCardSlots.Zip(units.Concat(Enumerable.Repeat<CardInfo?>(null, unitCardSlots.Length))))
            ShowCard(slot, card);
        expRoot.SetActive(model.UserExp != null);
        model.UserExp?.Subscribe(this, static (exp, window) => window.UpdateExp(exp)).DisposeOnHide(this);
        if (model.MasteryAccessor is { } masteries)
            ShowMasteries(masteries, model);
        else
            Log.Error("-76275|WindowMasteryPresenter - setup failed. masteryAccessor is null");
        if (!model.IgnoreTutorial && lineSlots.MinBy(static line => line.Line)?.FirstSlot is { IsShow: true } first)
            masteryTutorialProcessor.Run(this, first.IncreaseButton.Object).FireAndForget();
    }

    protected override void OnHide() => model?.RequestSync();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        leftPoint.Dispose();
    }

    private void ShowMasteries(IMasteryAccessor masteries, IMasteryPresenterModel model)
    {
        model
            .MaxMasteryPoint.CombineLatest(masteries.TotalPoint, static (all, spent) => all - spent)
            .Subscribe(left =>
            {
                leftPoint.Value = left;
                remainPointText.Text = $"{left}";
            })
            .DisposeOnHide(this);
        foreach (var line in lineSlots)
            if (model.ShowOnlyUntilMaxPointLine && masteries.GetPrevSumPointForLine(line.Line) >= model.MaxMasteryPoint.CurrentValue)
                line.Hide();
            else
                line.HideOnHide(this).Show(masteries, leftPoint);
        infoButton
            .BindToOnClick(async () =>
                (
                    await rootCanvasPresenterFactory.Open<WindowMasteryInfoPresenter>(window => window.Show(masteries.GetMasteries(), true))
                )?.HideOnHide(this)
            )
            .DisposeOnHide(this);
    }

    private void UpdateExp(int exp)
    {
        var level = tableFacade.GetExpLevelInfo(exp);
        expImage.Rate = level.Rate;
        expText.Text = level.IsOverMaxLevel ? "MAX" : $"{Numerals.Write(level.CurOfSegment)}/{Numerals.Write(level.BaseOfSegment)}";
        nextPointDescText.SetActive(!level.IsOverMaxLevel);
    }

    private void ShowCard(SlotCardPresenter slot, CardInfo? card)
    {
        slot.Hide();
        if (card is null)
            return;

        slot.HideOnHide(this).Show(card);
        slot.BindToOnClick(() => ShowCardInfo(card)).DisposeOnHide(slot);
    }

    private Task ShowCardInfo(CardInfo card) =>
        rootCanvasPresenterFactory.Open<WindowCardInfoPresenter>(window =>
            window.Show(card, runeManager.GetRunes(card.Id), WindowCardMode.Create(EWindowCardInfoMode.InfoOnly))
        );
}
