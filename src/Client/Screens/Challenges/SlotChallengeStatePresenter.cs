namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>How often a player has won a challenge, and a mark for each defeat that it allows. It stands still while somebody else counts.</summary>
public sealed class SlotChallengeStatePresenter : Presenter<ChallengeInfo, ReadOnlyReactiveProperty<bool>?>
{
    private ChallengeInfo challengeInfo = null!;

    [Part]
    private readonly Label winText = null!;

    [Part]
    private readonly FailSlot[] failSlots = null!;

    /// <summary>Shows these numbers at once.</summary>
    public void SetForceValue(int wins, int losses, bool winFx, bool lossFx)
    {
        winText.Text = $"{wins}";
        for (var i = 0; i < failSlots.Length; i++)
        {
            failSlots[i].Root.SetActive(i < challengeInfo.TcChallenge.end_losses);
            failSlots[i].FailMark.SetActive(i < losses);
        }

        if (winFx)
            winText.Area.Play(Movement.Jump);
        if (!lossFx || losses < 1 || losses > failSlots.Length || challengeInfo.IsNoFailType)
            return;

        failSlots[losses - 1].FailMark.Area.Play(Movement.Enter);
        CommonSFXDefines.Play("challenge_lose");
    }

    protected override void OnSetup(ChallengeInfo info, ReadOnlyReactiveProperty<bool>? playingSequence)
    {
        challengeInfo = info;
        info.RmChallengeInfo.Select(standing =>
                standing is null
                    ? Observable.Return((Wins: 0, Losses: 0, IsPlaying: false))
                    : standing.Wins.CombineLatest(
                        standing.Losses,
                        playingSequence ?? Observable.Return(false),
                        static (wins, losses, isPlaying) => (Wins: wins, Losses: losses, IsPlaying: isPlaying)
                    )
            )
            .Switch()
            .Where(static now => !now.IsPlaying)
            .Subscribe(this, static (now, view) => view.SetForceValue(now.Wins, now.Losses, false, false))
            .DisposeOnHide(this);
    }

    private sealed class FailSlot
    {
        [Part]
        public readonly SceneObject Root = null!;

        [Part]
        public readonly SceneObject FailMark = null!;
    }
}
