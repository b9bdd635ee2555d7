namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using R3;
using Vorn.Table;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Covers the cards of a page until the player has said where in the deck a card shall go.</summary>
public sealed class PanelChangeCardPresenter : Presenter<CardInfo, bool>
{
    private const float SecondsToFly = 0.2f;

    /// <summary>By then the deck shows the card itself.</summary>
    private const float SecondsToSettle = 0.05f;

    /// <summary>How small the card that stood there gets before the new one lies on it.</summary>
    private const float ScaleOfDisplaced = 0.6f;

    private Func<int, bool>? takes;
    private Action<int>? put;
    private int? choice;
    private float cardScale;
    private Tween flight;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly TextSetter changeCardMessageText = null!;

    [Part]
    private readonly SlotCardSettingPresenter changeCardSlotCardPresenter = null!;

    [Part]
    private readonly Button cancelButton = null!;

    /// <summary>Lets the player choose a place that the card may have.</summary>
    /// <param name="page">Nothing changes when it ends first.</param>
    /// <param name="getDeck">The units in the order of their places, which may be another deck's when the player chooses.</param>
    /// <param name="view">Stays at its beginning, where the deck is.</param>
    /// <param name="places">Those that can be chosen tremble.</param>
    /// <param name="put">Puts the card there. What has been chosen is put before anything else happens to the deck.</param>
    public void AskForPlace(
        PresenterBase page,
        CardInfo card,
        Func<IReadOnlyList<CardInfo?>> getDeck,
        ScrollView view,
        IEnumerable<Component> places,
        Action<int> put
    )
    {
        Finish();
        (view.Position, view.Enabled) = (0, false);
        takes = place => !getDeck().HasOtherChampion(card, place, tableFacade.GetTable<TableCard>());
        this.HideOnHide(page).Show(card, getDeck().Any(unit => unit?.Id == card.Id));
        this.put = put;
        Play(places, "Replace");
        Disposable
            .Create(() =>
            {
                view.Enabled = true;
                Play(places, "Default");
            })
            .DisposeOnHide(this);
    }

    /// <summary>The player has tapped a place of the deck: the card flies there, unless the deck refuses it.</summary>
    public void Choose(int place, Area slot)
    {
        if (takes is not { } mayTake)
            return;

        takes = null;
        Log.Info($"StartChangeSequence - select index : {place}");
        if (!mayTake(place))
        {
            systemMessage.ShowMessage("deck_champ_error_sys");
            Hide();
            return;
        }

        choice = place;
        if (changeCardSlotCardPresenter.Area is not { Parent: Area around } card)
        {
            Hide();
            return;
        }

        var (from, to) = (card.CanvasRect, slot.CanvasRect);
        var growth = to.Width / from.Width;
        var target = new Vector2(to.MidX, to.Top + from.Height * growth / 2); // below the picture some places tell about the card
        var way = around.ToLocal(target) - around.ToLocal(new Vector2(from.MidX, from.MidY));
        card.ScaleTo(card.Scale * growth, SecondsToFly).InRealTime();
        var scale = slot.Scale;
        slot.ScaleTo(scale * ScaleOfDisplaced, SecondsToFly).InRealTime().OnKill(() => slot.Scale = scale);
        flight = card.SlideTo(card.Offset + way, SecondsToFly).InRealTime().OnComplete(Settle);

        void Settle()
        {
            Put();
            flight = Tween.Wait(SecondsToSettle).InRealTime().OnComplete(Land);
        }

        void Land()
        {
            Hide();
            slot.Play(Movement.Release);
        }
    }

    /// <summary>A card that is still on its way is there: what the player does next counts with it.</summary>
    public void Finish()
    {
        if (choice != null)
            Hide();
    }

    protected override void OnInitialize() => cardScale = changeCardSlotCardPresenter.Area.Scale;

    /// <summary>A choice holds even if the page ends before the card has landed.</summary>
    protected override void OnHide()
    {
        flight.Kill();
        if (takes != null)
            Log.Info("StartChangeSequence - cancel");
        takes = null;
        Put();
    }

    protected override void OnSetup(CardInfo card, bool isInDeck)
    {
        choice = null;
        (changeCardSlotCardPresenter.Area.Offset, changeCardSlotCardPresenter.Area.Scale) = (Vector2.Zero, cardScale);
        changeCardMessageText.SetText(isInDeck ? "deck_card_change_position_guide_txt" : "deck_card_change_card_guide_txt");
        changeCardSlotCardPresenter.HideOnHide(this).Show(card, false);
        cancelButton.OnClick.Subscribe(this, static (_, panel) => panel.Hide()).DisposeOnHide(this);
    }

    private void Put()
    {
        if (choice is not { } place)
            return;

        var chosen = put;
        put = null;
        if (chosen is null)
            return;

        CommonSFXDefines.Play("card_place");
        chosen(place);
    }

    private static void Play(IEnumerable<Component> places, string clip)
    {
        foreach (var place in places)
            if (place.IsAlive())
                place.Object.GetComponent<Animator>()?.Play(clip);
    }
}
