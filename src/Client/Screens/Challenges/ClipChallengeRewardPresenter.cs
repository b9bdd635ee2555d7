#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

[ResourceKey("Clip_Challenge_Reward")]
public sealed class ClipChallengeRewardPresenter : Presenter<SceneObject, ItemInfo>
{
    [Part]
    private readonly Area slotRoot = null!;

    [Part]
    private readonly TooltipRewardInfoChallengePresenter? reward;

    protected override void OnSetup(SceneObject rectTransform, ItemInfo itemInfo) => throw new NotImplementedException();
}
