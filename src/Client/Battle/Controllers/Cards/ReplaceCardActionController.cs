namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.UI;

/// <summary>
/// Shows the heart that a unit got in a merge, and how near it is to what the heart does: a green one lets it grow up, a red one makes it
/// a copy that decays.
/// </summary>
public sealed class ReplaceCardActionController : UnitController
{
    private const int MostStars = 7;

    private readonly ReactiveProperty<float> elapsedRatio = new();
    private readonly ReactiveProperty<ReplaceActionType> heart = new();
    private readonly FloatingSlot<GreenHeartTimePresenter> greenHeart = new();
    private readonly FloatingSlot<RedHeartTimerPresenter> redHeart = new();

    /// <summary>A unit that comes without a heart gets none later.</summary>
    private bool replaced;

    /// <summary>Some cards have something to grow into even with all stars.</summary>
    private bool GrowsWithAllStars =>
        Card
            is { SummonActionType: SummonActionType.Decay or SummonActionType.SuperCopyDecay }
                or {
                    GrowUpType: GrowUpType.RandomButNotSameStar
                        or GrowUpType.RandomGrowOrDecay
                        or GrowUpType.RandomSameStar
                        or GrowUpType.SameStarStone
                };

    public override void Begin()
    {
        base.Begin();
        UntilEnd(heart, Show);
        WithData(() => replaced = Data!.ReplaceActionType != ReplaceActionType.None);
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (!replaced || Data is not { } data)
            return;

        if (data.UnitConstCard is { PrepareTime: > 0 and var total })
            elapsedRatio.Value = GetGrown(total);
        heart.Value = elapsedRatio.Value < 1 ? GetHeart(data.ReplaceActionType) : ReplaceActionType.None;
    }

    public override void OnPlayEndVFX()
    {
        if (heart.Value == ReplaceActionType.SuperCopyDecay)
            Play(HostRenderConst.RedHeartDestroy);
    }

    public override void End()
    {
        heart.Value = ReplaceActionType.None;
        base.End();
        (elapsedRatio.Value, replaced) = (0, false);
    }

    private ReplaceActionType GetHeart(ReplaceActionType type) =>
        type switch
        {
            ReplaceActionType.GrowUp when Unit!.Star == MostStars && !GrowsWithAllStars => ReplaceActionType.None,
            ReplaceActionType.SuperGrowUpUnitInactiveUntil when Unit!.Star == MostStars => ReplaceActionType.None,
            _ => type,
        };

    private void Show(ReplaceActionType type)
    {
        greenHeart.Hide();
        redHeart.Hide();
        Hold(HostRenderConst.AmberSleep, type == ReplaceActionType.SuperGrowUpUnitInactiveUntil);
        switch (type)
        {
            case ReplaceActionType.SuperCopyDecay:
                redHeart.Show(this, widget => widget.Show(elapsedRatio));
                Hold(HostRenderConst.RedHeartCombineVfx, true);
                break;
            case ReplaceActionType.GrowUp:
                greenHeart.Show(this, widget => widget.Show(elapsedRatio));
                Hold(HostRenderConst.GreenHeartCombineVfx, true);
                break;
            case ReplaceActionType.SuperGrowUpUnitInactiveUntil:
                greenHeart.Show(this, widget => widget.Show(elapsedRatio));
                break;
        }
    }
}
