namespace Vorn.Tiel.Model;

using Vorn.Tiel.Table;

/// <summary>What the shop and the pass itself ask of a stage.</summary>
public static class ELeaguePassStageExtension
{
    public const int LeaguePassStage1ProductId = 91004;
    public const int LeaguePassStage2ProductId = 91005;
    public const int LeaguePassStage3ProductId = 91006;
    public const string PromotionMessageState1Sid = "league_pass_1_result";
    public const string PromotionMessageState2Sid = "league_pass_2_result";
    public const string PromotionMessageState3Sid = "league_pass_3_result";

    private static readonly PassStages<ELeaguePassStage> Stages = new(
        new(ELeaguePassStage.Stage1, LeaguePassStage1ProductId, PromotionMessageState1Sid, EItemCategory.league_pass16),
        new(ELeaguePassStage.Stage2, LeaguePassStage2ProductId, PromotionMessageState2Sid, EItemCategory.league_pass19),
        new(ELeaguePassStage.Stage3, LeaguePassStage3ProductId, PromotionMessageState3Sid, EItemCategory.league_pass22)
    );

    /// <summary>The shop's product; 0 for none.</summary>
    public static int GetProductId(this ELeaguePassStage stage) => Stages.GetProductId(stage);

    public static bool IsLastStage(this ELeaguePassStage stage) => Stages.IsLast(stage);

    public static (bool Exists, ELeaguePassStage Next) GetNextStage(this ELeaguePassStage stage) => Stages.GetNext(stage);

    /// <summary>Whether nothing lies between the two: stages are bought in their order.</summary>
    public static bool IsPrevStageOf(this ELeaguePassStage curStage, ELeaguePassStage nextStage) =>
        Stages.GetNext(curStage) == (true, nextStage);

    /// <summary>Whether the stage rewards this band.</summary>
    public static bool Contains(this ELeaguePassStage stage, int bandId) => Stages.Contains(stage, bandId);

    /// <summary>The text id of what the shop says after the purchase.</summary>
    public static string GetPromotionMessageSid(this ELeaguePassStage stage) => Stages.GetPromotionMessageSid(stage);

    public static bool IsLeaguePassTypeItemCategory(EItemCategory category) => Stages.IsSoldAs(category);
}
