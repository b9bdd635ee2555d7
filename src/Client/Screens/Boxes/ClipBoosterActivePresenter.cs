namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Boxes unlock faster: for how many seconds more, and until when. The time that is left counts up.</summary>
[ResourceKey("Clip_Booster_Active")]
public sealed class ClipBoosterActivePresenter : Presenter<int, int>
{
    private const float StartTweenTimeSec = 2.5f;
    private const float TweenTimeSec = 1;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetterForTime addedTimeText = null!;

    [Part]
    private readonly TextSetterForTime leftTimeText = null!;

    protected override void OnSetup(int addSecond, int endTime)
    {
        titleText.SetTextFormat("bag_booster_get_title", RewardCount.ToTime(addSecond));
        addedTimeText.SetText(addSecond);
        var end = Math.Max(endTime - ApiServerTime.GetServerUnixTimestamp(), 0);
        var start = Math.Max(end - addSecond, 0);
        leftTimeText.SetText(start);
        Tween
            .Wait(StartTweenTimeSec)
            .Then(Tween.Count(start, end, TweenTimeSec, left => leftTimeText.SetText((int)left)))
            .InRealTime()
            .EndingWith(this);
    }
}
