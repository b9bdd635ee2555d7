namespace Vorn.Tiel.UI;

using System;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Holds a reward over its place in the row, because the player has reached it. Any tap closes it.</summary>
[ResourceKey("Clip_Challenge_Reward")]
public sealed class ClipChallengeRewardPresenter : Presenter<Area?, ItemInfo>
{
    /// <summary>It doesn't leave the screen.</summary>
    private const float Margin = 40;

    [Part]
    private readonly Area slotRoot = null!;

    [Part]
    private readonly TooltipRewardInfoChallengePresenter reward = null!;

    protected override void OnSetup(Area? target, ItemInfo item)
    {
        reward.HideOnHide(this).Show(item.ItemId, item.ItemCount, TextSetter.FromSid("reward_receive"));
        if (target is not null)
            MoveTo(target, Showing).FireAndForget();
    }

    /// <summary>Where it is now is known only after a frame.</summary>
    private async Task MoveTo(Area target, CancellationToken showing)
    {
        slotRoot.Offset = Vector2.Zero;
        slotRoot.Object.SetActive(false);
        await Stage.NextFrame().While(showing);
        slotRoot.Object.SetActive(true);
        Stage.Canvases.Layout();

        var (from, to, page) = (slotRoot.CanvasRect, target.CanvasRect, Area.CanvasRect);
        var aside = (page.Width - from.Width) / 2 - Margin;
        var x = Math.Clamp(to.MidX, page.MidX - aside, page.MidX + aside);
        slotRoot.Offset = new Vector2(x - from.MidX, to.Top - from.Bottom);
    }
}
