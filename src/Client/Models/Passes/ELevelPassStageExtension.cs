namespace Vorn.Tiel.Model;

using Vorn.Tiel.Table;

/// <summary>What the shop and the pass itself ask of a stage.</summary>
public static class ELevelPassStageExtension
{
    public const int LevelPassStage1ProductId = 91001;
    public const int LevelPassStage2ProductId = 91002;
    public const int LevelPassStage3ProductId = 91003;
    public const string PromotionMessageState1Sid = "level_pass_1_result";
    public const string PromotionMessageState2Sid = "level_pass_2_result";
    public const string PromotionMessageState3Sid = "level_pass_3_result";

    private static readonly PassStages<ELevelPassStage> Stages = new(
        new(ELevelPassStage.Stage1, LevelPassStage1ProductId, PromotionMessageState1Sid, EItemCategory.level_pass6),
        new(ELevelPassStage.Stage2, LevelPassStage2ProductId, PromotionMessageState2Sid, EItemCategory.level_pass9),
        new(ELevelPassStage.Stage3, LevelPassStage3ProductId, PromotionMessageState3Sid, EItemCategory.level_pass12)
    );

    /// <summary>The shop's product; 0 for none.</summary>
    public static int GetProductId(this ELevelPassStage stage) => Stages.GetProductId(stage);

    public static bool IsLastStage(this ELevelPassStage stage) => Stages.IsLast(stage);

    public static (bool Exists, ELevelPassStage Next) GetNextStage(this ELevelPassStage stage) => Stages.GetNext(stage);

    /// <summary>Whether nothing lies between the two: stages are bought in their order.</summary>
    public static bool IsPrevStageOf(this ELevelPassStage curStage, ELevelPassStage nextStage) =>
        Stages.GetNext(curStage) == (true, nextStage);

    /// <summary>Whether the stage rewards this level.</summary>
    public static bool Contains(this ELevelPassStage stage, int level) => Stages.Contains(stage, level);

    /// <summary>The text id of what the shop says after the purchase.</summary>
    public static string GetPromotionMessageSid(this ELevelPassStage stage) => Stages.GetPromotionMessageSid(stage);

    public static bool IsLevelPassTypeItemCategory(EItemCategory category) => Stages.IsSoldAs(category);
}
