namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Utility;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Tells the player whenever a task of the quest guide has advanced.</summary>
public sealed class QuestGuideToasts : ModelBase
{
    private readonly INotiMessage notiMessage;
    private readonly TableFacade tableFacade;
    private readonly IQuestGuideModel guide;
    private readonly QuestContentStringMaker texts;

    /// <summary>The progress that the player knows of.</summary>
    private int prevCondVal;

    public QuestGuideToasts(
        INotiMessage notiMessage,
        TableFacade tableFacade,
        ServerResponseMap responseMap,
        IQuestGuideModel guide,
        QuestContentStringMaker texts
    )
    {
        (this.notiMessage, this.tableFacade, this.guide, this.texts) = (notiMessage, tableFacade, guide, texts);
        tableFacade.OnReady(responseMap.Get<RMQuestGuide>()).Subscribe(_ => Follow()).AddToModel(this);
    }

    /// <summary>What was so before the login is no news.</summary>
    private void Follow()
    {
        prevCondVal = guide.CondVal.CurrentValue;
        guide.CondVal.Skip(1).Subscribe(value => Tell(value).FireAndForget()).AddToModel(this);
    }

    private async Task Tell(int value)
    {
        var (step, seq) = (guide.Step.CurrentValue, guide.Seq.CurrentValue);
        var goal = tableFacade.GetSequenceGoalOfQuestGuide(step, seq);
        if (goal != -1 && value >= 1 && (value <= goal || prevCondVal < goal))
        {
            // What was won by it is told first.
            await Stage.Current.NextFrame();
            await Stage.Current.NextFrame();
            if (isDisposed)
                return;

            notiMessage
                .Show<NotiMessageQuestGuidePresenter>()
                .Subscribe(toast =>
                {
                    toast.Show(GetTitle(step, seq), texts.GetGuideQuestTextSetter(step, seq), value, goal);
                    toast.SetPhase(GuideQuestUtil.GetPhase(step));
                });
        }

        prevCondVal = value;
    }

    /// <summary>A phase without a name has no title.</summary>
    private static TextSetter.Setter GetTitle(int step, int seq) =>
        setter =>
        {
            var sid = GuideQuestUtil.GetGuideQuestTitleSid(step);
            if (sid.Length > 0 && setter.GetOrErrorString(sid, out var title))
                setter.SetRawText($"{title} {GuideQuestUtil.ToGuideQuestDisplayStep(step)}-{seq}");
        };
}
