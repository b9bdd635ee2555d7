namespace Vorn.Tiel.UI;

using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>The grades of cards that a tower counts on its board, the highest first.</summary>
[JoinsParts]
public sealed class CardGradeTypesPresenter : Presenter<int, FactionType>
{
    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image[] buffIcons = [];

    protected override void OnSetup(int gradeTypes, FactionType faction)
    {
        var grade = ECardGrade.Champion + 1;
        for (var i = 0; i < buffIcons.Length; i++)
        {
            do grade--;
            while (grade > ECardGrade.Common && worldObserver.GetCardGradeCountOnDeck(faction, grade) < 1);

            var isThere = i < gradeTypes && grade >= ECardGrade.Common;
            buffIcons[i].Object.SetActive(isThere);
            if (isThere)
                buffIcons[i].SetSprite(spriteAssetContainer, SpriteNameUtility.GetIconBuffGradeIconName(grade));
        }
    }
}
