namespace Vorn.Tiel.UI;

using Vorn.Tiel.Texts;

/// <summary>What a span of ranks wins in a short race.</summary>
public interface IRankLine
{
    int MinRank { get; set; }
    int MaxRank { get; set; }
    int ItemId { get; set; }
    int ItemCount { get; set; }
    string GradeIcon { get; set; }
    string GradeName { get; set; }
    TextSetter.Setter? GradeNameSetter { get; set; }
}
