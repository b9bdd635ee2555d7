namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The deck from which a unit is drawn that takes another's place.</summary>
[ResourceKey("Skill_Random_Unit")]
public sealed class FloatingRandomUnitPresenter : Presenter<IDeck, IObserver<Unit>>
{
    [Part]
    private FigureView[] cards = null!;

    public float Duration { get; set; } = 0.8f;

    protected override void OnSetup(IDeck deck, IObserver<Unit> onEnd)
    {
        for (int i = 0; i < cards.Length; i++)
            cards[i].Id = deck.GetCardSlot(i)?.CardId ?? 0;
        this.EndAfter(Duration, onEnd);
    }
}
