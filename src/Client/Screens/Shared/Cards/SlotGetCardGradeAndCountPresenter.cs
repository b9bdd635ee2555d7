namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>So many cards of a grade: what a box holds, what a clan may ask for.</summary>
[JoinsParts("GradeCount")]
public sealed class SlotGetCardGradeAndCountPresenter : Presenter<ECardGrade, int>
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image? gradeImage;

    [Part]
    private readonly TextSetter? gradeText;

    [Part]
    private readonly Label? countText;

    protected override void OnSetup(ECardGrade grade, int count)
    {
        gradeImage.SetSprite(spriteAssetContainer, SpriteNameUtility.GetGradeIconName(grade));
        gradeText.SetTextIfNotNull(grade.ToSid());
        countText?.SetCount(count, EIntToStringFormat.XNumber);
    }
}
