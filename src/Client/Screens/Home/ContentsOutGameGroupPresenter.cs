namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.UI.Control;

/// <summary>The five pages of the main screen, side by side. Swipes turn them, and whoever asks the navigation model.</summary>
[ResourceKey("Contents_OutGame")]
public sealed class ContentsOutGameGroupPresenter : Presenter
{
    /// <summary>A page is chosen when the view has rested on it for so long, not while it passes.</summary>
    private static readonly TimeSpan TimeToRest = TimeSpan.FromMilliseconds(200);

    private bool isTutorialComplete;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly PageScrollView pageScrollView = null!;

    [Part]
    private readonly ContentsInfo[] contentPresenters = [];

    /// <summary>Lies below a page that hasn't quite come to rest, where its neighbour isn't drawn any more.</summary>
    [Part]
    private readonly Panel groundBelow = null!;

    /// <summary>Ends when every page has what it shows.</summary>
    public async Task WaitForAllContentLoaded()
    {
        var pages = contentPresenters.Select(static page => page.Presenter).OfType<IAsyncLoadPresenter>().ToArray();
        while (IsShow && !pages.All(static page => page.Loaded))
            await Stage.NextFrame();
    }

    /// <summary>Whether a page can be seen: the one that the view rests on, or both between which it is.</summary>
    /// <param name="position">In pages from the first one.</param>
    internal static bool IsSeen(int page, float position)
    {
        const float still = 0.05f;
        var nearest = MathF.Round(position);
        return MathF.Abs(position - nearest) < still ? page == nearest : page == MathF.Floor(position) || page == MathF.Ceiling(position);
    }

    protected override void OnSetup()
    {
        foreach (var page in contentPresenters)
            page.Presenter.HideOnHide(this).Show();

        pageScrollView.OnPageChangeStarted.Subscribe(BeginChange).DisposeOnHide(this);
        navigationOutGameModel.OnRequestSelect.Subscribe(Turn).DisposeOnHide(this);

        var first = navigationOutGameModel.DefaultNavigationType;
        Log.Info($"ContentsOutGameGroupPresenter - 기본 페이지 : {first}");
        pageScrollView.StartPage = (int)first;
        pageScrollView.GoToPage((int)first);
        pageScrollView.OnPageChanged.Prepend((int)first).Debounce(TimeToRest).Subscribe(Rest).DisposeOnHide(this);

        tutorialModel.ObserveMainComplete().Subscribe(AllowSwipes).DisposeOnHide(this);
        pageScrollView.View.OnScroll.Subscribe(this, static (at, group) => group.ShowPages(at.X)).DisposeOnHide(this);
        SoundSystem.PlayBGM(CommonSFXDefines.Instance.FindSFX("music_menu"))?.DisposeOnHide(this);
        if (Figures.InBackground)
            PreparePages(Showing).FireAndForget();
    }

    private static bool IsForBeginners(ENavigationType type) => type is ENavigationType.Deck or ENavigationType.Battle;

    /// <summary>Has the other pages' pictures made while the player looks at the first one, or the first way to each would jerk.</summary>
    private async Task PreparePages(CancellationToken showing)
    {
        await WaitForAllContentLoaded();
        foreach (var page in contentPresenters)
        {
            await Task.Delay(TimeToRest, Stage.TimeProvider, showing);
            await page.Prepare();
        }

        await GameScenes.PrepareLoading();
    }

    private void BeginChange(int page)
    {
        Log.Info($"ContentsOutGameGroupPresenter - 스크롤 시작 : {(ENavigationType)page}");
        navigationOutGameModel.SetStartChangeType((ENavigationType)page);
    }

    private void Turn(ENavigationType type)
    {
        if (!isTutorialComplete && !IsForBeginners(type))
        {
            systemMessage.ShowMessage("tutorial_lock_contents_msg");
            return;
        }

        Log.Info($"ContentsOutGameGroupPresenter - 스크롤 요청 : {type}");
        pageScrollView.GoToPage((int)type);
    }

    private void Rest(int page)
    {
        Log.Info($"ContentsOutGameGroupPresenter - 스크롤 완료 시점 : {(ENavigationType)page}");
        navigationOutGameModel.SetSelectType((ENavigationType)page);
    }

    /// <summary>New players go back and forth between their cards and the battles; the other pages aren't there yet.</summary>
    private void AllowSwipes(bool isComplete)
    {
        isTutorialComplete = isComplete;
        pageScrollView.View.Enabled = isComplete;
        if (isComplete)
            ShowPages(
                pageScrollView.View.Travel > 0
                    ? pageScrollView.View.NormalisedPosition.X
                    : pageScrollView.CurrentPage / MathF.Max(1, contentPresenters.Length - 1)
            );
        else
            foreach (var page in contentPresenters)
                page.SetSeen(IsForBeginners(page.Type));
    }

    private void ShowPages(float position)
    {
        if (!isTutorialComplete)
            return;

        var at = position * (contentPresenters.Length - 1);
        foreach (var page in contentPresenters)
            page.SetSeen(IsSeen((int)page.Type, at));

        const float exact = 0.0005f;
        var nearest = Math.Clamp((int)MathF.Round(at), 0, Parts.Areas.Length - 1);
        groundBelow.Hue = Parts.Areas[nearest].Hue;
        groundBelow.Object.SetActive(MathF.Abs(at - nearest) > exact);
    }

    /// <summary>A page, and its place in the row.</summary>
    private sealed class ContentsInfo
    {
        [Part]
        private readonly ENavigationType type = ENavigationType.Undefined;

        [Part]
        private readonly Presenter contentPresenter = null!;

        public ENavigationType Type => type;

        public Presenter Presenter => contentPresenter;

        private CanvasGroup Group => field ??= contentPresenter.Object.GetOrAddComponent<CanvasGroup>();

        /// <summary>Pages out of sight go on living; they are only not drawn.</summary>
        public void SetSeen(bool isSeen) => Group.Alpha = isSeen ? 1 : 0;

        public Task Prepare() => Canvas.Prepare(contentPresenter.Area);
    }
}
