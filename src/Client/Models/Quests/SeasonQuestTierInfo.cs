namespace Vorn.Tiel.Model;

using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Rules;

/// <summary>One tier of the season's quests.</summary>
public sealed class SeasonQuestTierInfo : ModelBase
{
    private readonly RMSeasonQuest record;
    private readonly TableFacade tableFacade;
    private readonly ReactiveProperty<int> unlockTime;
    private readonly ReactiveProperty<tc_season_quest?> tcSeasonQuest;
    private readonly ReactiveProperty<tc_season_quest_reward?> tcSeasonQuestReward;
    private readonly ReactiveProperty<Condition> condition;
    private readonly ReactiveProperty<ESeasonQuestState> state;
    private readonly ReactiveProperty<bool> receivedPass;
    private readonly ReactiveProperty<bool> receivedFree;

    public SeasonQuestTierInfo(int tier, RMSeasonQuest record, TableFacade tableFacade)
    {
        (Tier, this.record, this.tableFacade) = (tier, record, tableFacade);
        unlockTime = new ReactiveProperty<int>().AddToModel(this);
        tcSeasonQuest = new ReactiveProperty<tc_season_quest?>().AddToModel(this);
        tcSeasonQuestReward = new ReactiveProperty<tc_season_quest_reward?>().AddToModel(this);
        condition = new ReactiveProperty<Condition>().AddToModel(this);
        state = new ReactiveProperty<ESeasonQuestState>().AddToModel(this);
        receivedPass = new ReactiveProperty<bool>().AddToModel(this);
        receivedFree = new ReactiveProperty<bool>().AddToModel(this);
    }

    public int Tier { get; }

    public ReadOnlyReactiveProperty<int> UnlockTime => unlockTime;

    /// <summary>None as long as the server hasn't drawn the tier's quest, and for tier 0.</summary>
    public ReadOnlyReactiveProperty<tc_season_quest?> TcSeasonQuest => tcSeasonQuest;

    public ReadOnlyReactiveProperty<tc_season_quest_reward?> TcSeasonQuestReward => tcSeasonQuestReward;

    public ReadOnlyReactiveProperty<Condition> Condition => condition;

    public ReadOnlyReactiveProperty<ESeasonQuestState> State => state;

    public ReadOnlyReactiveProperty<bool> ReceivedPass => receivedPass;

    public ReadOnlyReactiveProperty<bool> ReceivedFree => receivedFree;

    /// <summary>Takes over what the record says now.</summary>
    internal void Update()
    {
        var season = record.Season.Value;
        unlockTime.Value = SeasonQuestUtility.GetTierUnlockTime(record.StartTime.Value, Tier);
        tcSeasonQuestReward.Value = tableFacade.GetTable<TableSeasonQuestReward>().GetValueOrDefault(season, Tier);
        tcSeasonQuest.Value = record.MetaHistory.Data.QuestHistory.TryGetValue(Tier, out var quest)
            ? tableFacade.GetTable<TableSeasonQuest>().GetValueOrDefault(season, quest.QuestGroup, quest.QuestIndex)
            : null;
        receivedPass.Value = record.PassTier.Value >= Tier;
        receivedFree.Value = record.FreeTier.Value >= Tier;

        var goal = tcSeasonQuest.Value?.cond_goal ?? 0;
        (state.Value, var reached) = Tier.CompareTo(record.GetProgressTier()) switch
        {
            < 0 => (ESeasonQuestState.Complete, new Condition(goal, goal)),
            0 => (ESeasonQuestState.Progress, new Condition(record.CondVal.Value, goal)),
            _ => (ESeasonQuestState.Locked, new Condition(0, 0)),
        };
        condition.Value = Tier == 0 ? new Condition(1, 1) : reached;
    }
}

public static class SeasonQuestUtility
{
    /// <inheritdoc cref="SeasonQuestTiers.GetUnlockTime"/>
    public static int GetTierUnlockTime(int startTime, int tier) => SeasonQuestTiers.GetUnlockTime(startTime, tier);
}
