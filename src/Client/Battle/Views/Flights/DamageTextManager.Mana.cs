namespace Vorn.Tiel.HostRender.View;

using global::System;
using global::System.Collections.Generic;
using global::System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;

/// <content>Mana that mobs leave: it jumps up and flies to where the player's mana is counted, which says how much it was.</content>
public sealed partial class DamageTextManager
{
    private const float Flight = 0.55f;
    private const float Jump = 50;
    private const float ManaSize = 40;
    private const int MostMana = 16;

    /// <summary>The player's purse, as a part of what the camera shows.</summary>
    private static readonly Vector2 Purse = new(0.08f, 0.86f);

    private static readonly PartPainter ManaAnew = static (pen, in part) => pen.Icon(Icons.Mana, 0, 0, part.Width);

    private readonly List<(SKPoint Place, double Begin)> mana = [];

    public void ShowMana(Vector3 place)
    {
        if (mana.Count < MostMana)
            mana.Add((BattlePen.At(place), Stage.Time.Now));
    }

    private void EndMana()
    {
        for (int i = mana.Count - 1; i >= 0; i--)
            if (Stage.Time.Now - mana[i].Begin > Flight)
                mana.RemoveAt(i);
    }

    private void PaintMana(BattlePen pen)
    {
        var purse = new SKPoint(pen.Shown.Left + pen.Shown.Width * Purse.X, pen.Shown.Top + pen.Shown.Height * Purse.Y);
        foreach (var (place, begin) in mana)
        {
            float part = Math.Min(1, (float)(Stage.Time.Now - begin) / Flight);
            float way = part * part * part;
            float x = place.X + (purse.X - place.X) * way;
            float y = place.Y + (purse.Y - place.Y) * way - Jump * MathF.Sin(MathF.Min(1, part * 2.4f) * MathF.PI / 2) * (1 - way);
            pen.Pen.Draw(new PartKey(ManaAnew, ManaSize, 0, Room: ManaSize), x, y);
        }
    }
}
