namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The deck from which a unit is drawn that takes another's place: its cards pass by, one at a time.</summary>
[ResourceKey("Skill_Random_Unit")]
public sealed class FloatingRandomUnitPresenter : Presenter<IDeck, IObserver<Unit>>, IFrameStep
{
    [Part]
    private FigureView[] cards = null!;

    private double begin;
    private int first;

    public float Duration { get; set; } = 0.8f;

    void IFrameStep.OnFrame()
    {
        int shown = (first + (int)((Stage.Time.Now - begin) / Duration * cards.Length)) % cards.Length;
        for (int i = 0; i < cards.Length; i++)
            cards[i].Enabled = i == shown;
    }

    protected override void OnSetup(IDeck deck, IObserver<Unit> onEnd)
    {
        (begin, first) = (Stage.Time.Now, Random.Shared.Next(cards.Length));
        for (int i = 0; i < cards.Length; i++)
            cards[i].Id = deck.GetCardSlot(i)?.CardId ?? 0;
        this.EndAfter(Duration, onEnd);
    }
}
