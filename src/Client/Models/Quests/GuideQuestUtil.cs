namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;

/// <summary>The steps of the guide for beginners, counted from 1. Five of them are a phase.</summary>
public static class GuideQuestUtil
{
    private const int StepsPerPhase = 5;

    /// <summary>The step's number within its phase.</summary>
    public static int GetDisplayStep(int step) => (step - 1) % StepsPerPhase + 1;

    /// <inheritdoc cref="GetDisplayStep"/>
    public static int ToGuideQuestDisplayStep(int step) => GetDisplayStep(step);

    public static int GetPhase(int step) => (step - 1) / StepsPerPhase + 1;

    /// <summary>All steps of the phase that the step is in.</summary>
    public static IEnumerable<tc_quest_guide_step> GetPhaseTcSteps(TableQuestGuideStep table, int step)
    {
        var first = (GetPhase(step) - 1) * StepsPerPhase + 1;
        return table.Where(row => row.step >= first && row.step < first + StepsPerPhase);
    }

    /// <summary>The text id of the phase's title; empty after the second phase.</summary>
    public static string GetGuideQuestTitleSid(int step) => ForPhase("quest_guide_title_", step);

    /// <inheritdoc cref="GetGuideQuestTitleSid"/>
    public static string GetGuideQuestTooltipSid(int step) => ForPhase("tooltip_quest_guide_", step);

    private static string ForPhase(string prefix, int step) => GetPhase(step) is var phase and (1 or 2) ? $"{prefix}{phase}" : "";
}
