#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Tooltip_Reward_Info_Challenge")]
public sealed class TooltipRewardInfoChallengePresenter : TooltipPresenter<int, int, TextSetter.Setter>
{
    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly SlotRewardPresenter? slotRewardPresenter;

    [Part]
    private readonly SlotEmoticonPresenter? slotEmoticonPresenter;

    [Part]
    private readonly TextSetter? arenaText;

    protected override void OnSetup(int value, int value2, TextSetter.Setter setter) => throw new NotImplementedException();
}
