namespace Vorn.Tiel.Model;

public static class CrownRecordTypeExtension
{
    private const int Step = 1000;
    private const int BeforeFirst = 5000;

    public static ECrownRecordType GetCrownRecordType(int crown) =>
        crown % Step == 0 && (crown - BeforeFirst) / Step is >= 1 and <= 5 and var type ? (ECrownRecordType)type : ECrownRecordType.Normal;

    /// <summary>0 for no record.</summary>
    public static int GetCrown(this ECrownRecordType type) =>
        type is >= ECrownRecordType.First6000 and <= ECrownRecordType.First10000 ? (int)type * Step + BeforeFirst : 0;
}
