namespace Vorn.Tiel.HostRender.Controller;

using global::System;
using R3;
using SkiaSharp;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI;

/// <summary>Shows the chance with which shots of the unit opposite are enchanted. It falls with every further unit of its card.</summary>
public sealed class SytryController : UnitController
{
    private readonly ReactiveProperty<int> randomPercent = new(-1);
    private readonly FloatingSlot<FloatingUnitBuffPresenter> widget = new();
    private int baseRandomPercent;

    public override void Begin()
    {
        base.Begin();
        UntilEnd(randomPercent, Show);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (Card is not { } card || Data is not { } data)
            return;

        baseRandomPercent = card.EnchantProjRandom;
        randomPercent.Value =
            baseRandomPercent < 1 ? -1 : Math.Max(0, GameRuleHelper.GetCurseRate(card, data.Upper.GetUnitCount(card.IdCard)));
    }

    public override void End()
    {
        base.End();
        randomPercent.Value = -1;
    }

    private void Show(int chance)
    {
        if (chance < 0)
        {
            widget.Hide();
            return;
        }

        var colour = Theme.Bad.Light.Mix(SKColors.White, Math.Clamp(chance / (float)baseRandomPercent, 0, 1));
        widget.Show(this, w => w.Show(chance, true, colour));
    }
}
