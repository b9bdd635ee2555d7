namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>What hits take away: a burst, and a number that jumps up and is gone within a second.</summary>
public sealed class HitNumbers : BattleGraphic, IAnimationStep
{
    private const int Most = 48;
    private const float Life = 0.7f;
    private const float BurstLife = 0.16f;
    private const float Aside = 0.2f;

    private readonly Hit[] hits = new Hit[Most];
    private int next;

    public override bool IsInFront => true;

    /// <summary>The oldest one makes room.</summary>
    /// <param name="cardId">Whose hit it was, for the colour; 0 for none.</param>
    public void Show(Vector3 place, long amount, bool isCritical, int cardId)
    {
        if (amount <= 0)
            return;

        // side by side, or nobody could read them
        place.X += (next % 3 - 1) * Aside;
        ref var hit = ref hits[next++ % Most];
        var colour = cardId == 0 ? Theme.Cards.Light : Theme.Grades[Figures.GradeOf(cardId)].Base;
        hit = new Hit(place, Utility.HrUtility.ToDigit5Str(amount), isCritical, colour) { Left = Life };
    }

    public void OnAnimate()
    {
        foreach (ref var hit in hits.AsSpan())
            hit.Left -= Stage.Time.Delta;
    }

    public override void PaintAir(BattlePen pen)
    {
        foreach (ref var hit in hits.AsSpan())
            if (Life - hit.Left is var age and < BurstLife && hit.Left > 0)
            {
                var at = BattlePen.At(hit.Place);
                pen.Pen.Pow(at.X, at.Y + 50, 20 + 20 * age / BurstLife, hit.Colour);
            }
    }

    public override void PaintNumbers(BattlePen pen)
    {
        foreach (ref var hit in hits.AsSpan())
        {
            if (hit.Left <= 0)
                continue;

            float share = 1 - hit.Left / Life;
            var at = BattlePen.At(hit.Place);
            pen.Hit(hit.Text, at.X, at.Y - 60 * (1 - (1 - share) * (1 - share)), hit.IsCritical);
        }
    }

    private record struct Hit(Vector3 Place, string Text, bool IsCritical, SKColor Colour)
    {
        public float Left;
    }
}
