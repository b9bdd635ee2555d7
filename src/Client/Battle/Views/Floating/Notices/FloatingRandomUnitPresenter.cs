namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The deck from which a unit is drawn that takes another's place: its cards pass by, and the last one is the unit.</summary>
[ResourceKey("Skill_Random_Unit")]
public sealed class FloatingRandomUnitPresenter : Presenter<IDeck, int, IObserver<Unit>>, IFrameStep
{
    private const float SecondsPerCard = 0.12f;

    [Part]
    private FigureView[] cards = null!;

    private double begin;
    private int drawn;

    public float Duration { get; set; } = 0.8f;

    void IFrameStep.OnFrame()
    {
        var passed = Math.Min(cards.Length, 1 + (int)((Stage.Time.Now - begin) / SecondsPerCard));
        var shown = (drawn + passed) % cards.Length;
        for (var i = 0; i < cards.Length; i++)
            cards[i].Enabled = i == shown;
    }

    protected override void OnSetup(IDeck deck, int cardId, IObserver<Unit> onEnd)
    {
        (begin, drawn) = (Stage.Time.Now, Math.Max(0, deck.FindCardSlotIndex(cardId)));
        for (var i = 0; i < cards.Length; i++)
            cards[i].Id = deck.GetCardSlot(i)?.CardId ?? 0;
        this.EndAfter(Duration, onEnd);
    }
}
