namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>The path that leads new players through the game: steps, each with a sequence of small tasks.</summary>
public interface IQuestGuideModel
{
    ReadOnlyReactiveProperty<int> Step { get; }

    /// <summary>The task within the step.</summary>
    ReadOnlyReactiveProperty<int> Seq { get; }

    ReadOnlyReactiveProperty<int> CondVal { get; }

    /// <summary>0 until the task's reward was taken.</summary>
    ReadOnlyReactiveProperty<int> SeqRewardTimeU { get; }

    /// <summary>0 until the step's reward was taken.</summary>
    ReadOnlyReactiveProperty<int> StepRewardTimeU { get; }

    bool CanGetStepReward(int step);

    bool IsStepCompleted(int step);

    bool CanGetSequenceReward();

    /// <summary>Whether all tasks of the present step are done and rewarded.</summary>
    bool CanGetStepReward();

    /// <summary>Whether nothing is left of the whole path.</summary>
    bool IsComplete();

    /// <summary>The tasks of a step that are done and rewarded.</summary>
    int GetCompletedSequenceCount(int step);

    /// <returns>None when the server refused again and again.</returns>
    Task<List<ItemInfo>?> RequestGetSequenceReward(int step, int seq);

    /// <returns>None when the server refused again and again.</returns>
    Task<List<ItemInfo>?> RequestGetStepReward(int step);
}
