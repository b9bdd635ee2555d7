namespace Vorn.Tiel.Host.GameData;

/// <summary>Which full rows and columns a unit is part of.</summary>
public sealed class SelfEnchantInfo
{
    public bool ColumnBingo { get; set; }
    public bool RowBingo { get; set; }
    public bool ColumnUniquePropertyBingo { get; set; }
    public bool RowUniquePropertyBingo { get; set; }

    public bool IsUniquePropertyBingo() => ColumnUniquePropertyBingo || RowUniquePropertyBingo;

    public void Clear()
    {
        ColumnBingo = false;
        RowBingo = false;
        ColumnUniquePropertyBingo = false;
        RowUniquePropertyBingo = false;
    }
}
