namespace Utility;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;

/// <summary>The quest guide: steps, each with a row of sequences that have a goal and a reward of their own.</summary>
public static class TableExtension
{
    public static int GetTotalSequenceCount(this TableQuestGuide container, int step) => container.Count(row => row.step == step);

    public static int GetTotalSequenceCountOfQuestGuide(this TableFacade tableFacade, int step) =>
        tableFacade.GetTable<TableQuestGuide>().GetTotalSequenceCount(step);

    /// <summary>The number of a step's last sequence; -1 when there is none.</summary>
    public static int GetLastSequence(this TableQuestGuide container, int step)
    {
        var last = container.Where(row => row.step == step).Select(static row => row.seq).DefaultIfEmpty(-1).Max();
        if (last < 0)
            Log.Error($"-76385|Not found data with step ({step}) in [tc_quest_guide].");

        return last;
    }

    public static int GetLastSequenceOfQuestGuide(this TableFacade tableFacade, int step) =>
        tableFacade.GetTable<TableQuestGuide>().GetLastSequence(step);

    /// <summary>How often the deed of a sequence has to be done; -1 when there is no such sequence.</summary>
    public static int GetSequenceGoal(this TableQuestGuide container, int step, int seq)
    {
        if (container.GetValue(step, seq, false) is { } row)
            return row.cond_goal;

        Log.Error($"-76386|Not found data in [tc_quest_guide]. ({step}, {seq})");
        return -1;
    }

    public static int GetSequenceGoalOfQuestGuide(this TableFacade tableFacade, int step, int seq) =>
        tableFacade.GetTable<TableQuestGuide>().GetSequenceGoal(step, seq);

    public static int GetLastStep(this TableQuestGuideStep container) => container.Max(static row => row.step);

    public static int GetLastStepOfQuestGuide(this TableFacade tableFacade) => tableFacade.GetTable<TableQuestGuideStep>().GetLastStep();

    public static bool IsLastSequence(this TableQuestGuide container, int step, int seq) => container.GetLastSequence(step) == seq;

    public static bool IsLastSequence(this TableFacade tableFacade, int step, int seq) =>
        tableFacade.GetTable<TableQuestGuide>().IsLastSequence(step, seq);
}
