namespace Vorn.Tiel.Server;

/// <summary>Something that is done when a number is reached: a quest, a race.</summary>
internal interface ICounted
{
    /// <summary>What counts; see <see cref="Progress.GetKey"/>.</summary>
    string CondKey { get; }

    int CondVal { get; set; }
}

internal sealed partial class QuestSlotRecord : ICounted;

internal sealed partial class SeasonQuestRecord : ICounted;

internal sealed partial class QuestGuideRecord : ICounted;

internal sealed partial class RaceRecord : ICounted;
