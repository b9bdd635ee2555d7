namespace Vorn.Tiel.Model;

/// <summary>Prices and limits of season quests.</summary>
public interface ISeasonQuestConst
{
    int ConstSeasonQuestCompleteGemPrice { get; }

    int ConstSeasonQuestCompleteGoldPrice { get; }

    /// <summary>Changes for an advert a day, after the free one.</summary>
    int ConstSeasonQuestChangeAdCount { get; }
}
