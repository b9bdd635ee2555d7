namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What the main screen has besides its pages.</summary>
[ResourceKey("Tooltip_Set_Menu")]
public sealed class TooltipMainMenuPresenter : Presenter
{
    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IReleaseNotePopupProcessor releaseNotePopupProcessor = null!;

    [Inject]
    private readonly IGameEventLogger gameEventLogger = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IPortalService portal = null!;

    [Part]
    private readonly Button seasonNewsButton = null!;

    [Part]
    private readonly TextSetter seasonNewsText = null!;

    [Part]
    private readonly Button mailButton = null!;

    [Part]
    private readonly Button rankingButton = null!;

    [Part]
    private readonly Button noticeButton = null!;

    [Part]
    private readonly Button releaseNoteButton = null!;

    [Part]
    private readonly Button battleLogButton = null!;

    [Part]
    private readonly Button monsterButton = null!;

    [Part]
    private readonly Button optionButton = null!;

    protected override void OnSetup()
    {
        seasonNewsText.SetTextFormat("season_news_btn", seasonModel.SeasonId.CurrentValue);
        Bind(seasonNewsButton, () => Open<WindowSeasonNewsPresenter>(news => news.Show(seasonModel.SeasonId.CurrentValue, false)));
        noticeButton.OnClick.Subscribe(_ => portal.ShowNotice(false)).DisposeOnHide(this);
        Bind(releaseNoteButton, () => releaseNotePopupProcessor.ShowReleaseNote(false), EGameEventKey.SHOW_RELEASE_NOTE);
        Bind(mailButton, () => Open<WindowMailPresenter>(static window => window.Show()));
        Bind(battleLogButton, () => Open<WindowBattleLogPresenter>(static window => window.Show()), EGameEventKey.INQUIRY);
        Bind(monsterButton, () => Open<WindowMonsterInfoPresenter>(static window => window.Show()));
        Bind(
            rankingButton,
            () => Open<WindowRankPresenter>(static window => window.Show(WindowRankPresenter.Tab.CrownRanking)),
            EGameEventKey.SHOW_RANKING
        );
        Bind(optionButton, () => Open<WindowOptionPresenter>(static window => window.Show()));
    }

    private Task Open<T>(Action<T> show)
        where T : PresenterBase => rootCanvasPresenterFactory.Open(show);

    /// <summary>The menu goes before the window comes.</summary>
    private void Bind(Button button, Func<Task> open, EGameEventKey? key = null) =>
        button
            .OnClick.Subscribe(_ =>
            {
                Hide();
                open().FireAndForget();
                if (key is { } logged)
                    gameEventLogger.LogEvent(logged, gameEventLogger.MakeDefaultParam());
            })
            .DisposeOnHide(this);
}
