#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

[ResourceKey("Clip_Event_Race_Reward")]
public sealed class ClipShortTermRaceResultPresenter : Presenter<ShortTermRaceResult>
{
    [Part]
    private readonly TextSetter? missionTitleText;

    [Part]
    private readonly Image? missionIconImage;

    [Part]
    private readonly Label? missionValueText;

    [Part]
    private readonly Label? rankText;

    [Part]
    private readonly SlotRewardPresenter? rewardPresenter;

    [Part]
    private readonly SceneObject? noRewardText;

    [Part]
    private readonly Button? closeButton;

    protected override void OnSetup(ShortTermRaceResult shortTermRaceResult) => throw new NotImplementedException();
}
