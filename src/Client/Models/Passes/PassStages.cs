namespace Vorn.Tiel.Model;

using System;
using Vorn.Tiel.Table;

/// <summary>The stages in which a pass is sold, the first one first. The last step that a stage covers is its number.</summary>
internal sealed class PassStages<T>(params PassStages<T>.Row[] rows)
    where T : struct, Enum
{
    public int GetProductId(T stage) => Find(stage)?.ProductId ?? 0;

    public bool IsLast(T stage) => Equals(rows[^1].Stage, stage);

    public (bool Exists, T Next) GetNext(T stage)
    {
        var next = Array.FindIndex(rows, row => Equals(row.Stage, stage)) + 1;
        var exists = next < rows.Length && (next > 0 || Equals(stage, default(T)));
        return exists ? (true, rows[next].Stage) : default;
    }

    public bool Contains(T stage, int step)
    {
        var index = Array.FindIndex(rows, row => Equals(row.Stage, stage));
        return index >= 0 && step <= rows[index].LastStep && (index == 0 || step > rows[index - 1].LastStep);
    }

    public string GetPromotionMessageSid(T stage) => Find(stage)?.PromotionMessageSid ?? "";

    public bool IsSoldAs(EItemCategory category) => Array.Exists(rows, row => row.Category == category);

    private Row? Find(T stage) => Array.Find(rows, row => Equals(row.Stage, stage));

    public sealed record Row(T Stage, int ProductId, string PromotionMessageSid, EItemCategory Category)
    {
        public int LastStep { get; } = Convert.ToInt32(Stage, null);
    }
}
