namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>How likely a box holds a card of a grade, in ten-thousandths.</summary>
public sealed class SlotGradeProbabilityPresenter : Presenter<ECardGrade, int>
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image gradeImage = null!;

    [Part]
    private readonly TextSetter gradeText = null!;

    [Part]
    private readonly Label probabilityText = null!;

    protected override void OnSetup(ECardGrade grade, int probability)
    {
        gradeImage.SetSprite(spriteAssetContainer, SpriteNameUtility.GetGradeIconName(grade));
        gradeText.SetText(grade.ToSid());
        probabilityText.SetProbability(probability / 10000.0);
    }
}

/// <summary>What the odds of a box don't say by themselves.</summary>
public sealed class SlotNoteProbabilityPresenter : Presenter<TextSetter.Setter>
{
    [Part]
    private readonly TextSetter noteText = null!;

    protected override void OnSetup(TextSetter.Setter note) => noteText.Set(note);
}

/// <summary>Some cards of a grade side by side.</summary>
public sealed class SlotCardsProbabilityPresenter : Presenter<(int CardId, int Probability)[]>
{
    [Part]
    private readonly SlotCardProbabilityPresenter[] cards = [];

    protected override void OnSetup((int CardId, int Probability)[] odds)
    {
        for (var i = 0; i < cards.Length; i++)
            if (i < odds.Length)
                cards[i].HideOnHide(this).Show(odds[i].CardId, odds[i].Probability);
            else
                cards[i].Hide();
    }
}
