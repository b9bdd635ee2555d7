namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A place in a ranking: a medal for the first three, a number for all others. The piece <c>RankPlace</c> draws it.</summary>
[JoinsParts("RankPlace")]
public sealed class RankSetter : Component
{
    private const int Medals = 3;

    [Part]
    private readonly ImageSetter medalImage = null!;

    [Part]
    private readonly Label rankText = null!;

    /// <param name="rank">Below 1 for none.</param>
    public void SetRank(int rank)
    {
        var hasMedal = rank is > 0 and <= Medals;
        medalImage.SetActive(hasMedal);
        rankText.SetActive(!hasMedal);
        if (hasMedal)
            medalImage.SetImage($"Icon_Medal_{rank:00}");
        else
            rankText.Text = rank < 1 ? "-" : Numerals.Write(rank);
    }
}
