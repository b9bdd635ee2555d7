namespace Vorn.Tiel.UI.Samples;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A new character comes out of its box. A tap skips ahead, the next one goes on.</summary>
[ResourceKey("Sample_Reward")]
public sealed class SampleRewardPresenter : Presenter<int>
{
    [Part]
    private readonly RewardReveal reveal = null!;

    [Part]
    private readonly TextSetter gradeText = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly Button nextButton = null!;

    protected override void OnSetup(int cardId)
    {
        gradeText.SetText(((ECardGrade)Figures.GradeOf(cardId)).GetCardGradeSid());
        nameText.SetText($"card_name_{cardId}");
        Play(cardId, Showing).FireAndForget();
    }

    private async Task Play(int cardId, CancellationToken showing)
    {
        using var skip = CancellationTokenSource.CreateLinkedTokenSource(showing);
        using (nextButton.OnClick.Subscribe(skip, static (_, s) => s.Cancel()))
            await reveal.Play(cardId, 3, skip.Token).While(showing);
        nextButton.OnClick.Take(1).Subscribe(this, static (_, w) => w.Hide()).DisposeOnHide(this);
    }
}
