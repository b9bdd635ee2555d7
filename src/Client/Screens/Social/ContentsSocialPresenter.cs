namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Where players meet: their clan, or the way to one, and their friends.</summary>
[ResourceKey("Contents_OutGame_Social")]
public sealed class ContentsSocialPresenter : Presenter
{
    /// <summary>From one change of tabs to the next.</summary>
    private readonly Showing turn = new();
    private readonly CompositeDisposable shown = [];
    private SocialSubContentsPresenterFactory subContents = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly PresenterTemplateContainer presenterTemplateContainer = null!;

    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Inject]
    private readonly IFriendBattleInviteModel friendBattleInviteModel = null!;

    [Part]
    private readonly ToggleGroup toggleGroup = null!;

    [Part]
    private readonly Toggle clanToggle = null!;

    [Part]
    private readonly Toggle createToggle = null!;

    [Part]
    private readonly Toggle searchToggle = null!;

    [Part]
    private readonly Toggle friendToggle = null!;

    /// <summary>Holds the page of the chosen tab.</summary>
    [Part]
    private readonly SceneObject contentsRoot = null!;

    /// <summary>Whether the tab is chosen already for the player who comes.</summary>
    private bool isTabChosen;

    protected override void OnInitialize() =>
        subContents = new SocialSubContentsPresenterFactory(presenterTemplateContainer, new UIRoot(contentsRoot.Transform, false));

    protected override void OnSetup()
    {
        userClanModel.IsInClan.Subscribe(this, static (isInClan, page) => page.SetInClan(isInClan)).DisposeOnHide(this);
        MessageBroker
            .Default.Receive<InvitationRequest>()
            .Subscribe(this, static (request, page) => page.Choose(request))
            .DisposeOnHide(this);
        toggleGroup.OnChoose.Subscribe(this, static (tab, page) => page.Turn(tab)).DisposeOnHide(this);
        navigationOutGameModel
            .SelectedType.Where(static type => type == ENavigationType.Social)
            .Subscribe(this, static (_, page) => page.Enter())
            .DisposeOnHide(this);
        navigationOutGameModel
            .OnRequestSelectAgain.Where(static type => type == ENavigationType.Social)
            .Subscribe(this, static (_, page) => page.TurnToNext())
            .DisposeOnHide(this);
    }

    protected override void OnHide() => EndTurn();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        turn.Dispose();
        shown.Dispose();
    }

    private void Choose(InvitationRequest request)
    {
        (request.IsFromFriend ? friendToggle : clanToggle).IsOn = true;
        isTabChosen = true;
    }

    /// <summary>Whom a friend has invited finds the invitation here.</summary>
    private void Enter()
    {
        userClanModel.RequestEgoClanInfo(false).FireAndForget();
        if (!isTabChosen && friendBattleInviteModel.InviteInfo.CurrentValue is not null)
            friendToggle.IsOn = true;
        isTabChosen = false;
    }

    /// <summary>Whoever has come to a clan or left one sees what is new about it.</summary>
    private void SetInClan(bool isInClan)
    {
        createToggle.SetActive(!isInClan);
        searchToggle.SetActive(isInClan);
        clanToggle.SetWithoutNotice(true);
        Turn(clanToggle);
    }

    private void TurnToNext()
    {
        var second = userClanModel.IsInClan.CurrentValue ? searchToggle : createToggle;
        var next =
            clanToggle.IsOn ? second
            : second.IsOn ? friendToggle
            : clanToggle;
        next.IsOn = true;
    }

    private void Turn(Toggle tab)
    {
        EndTurn();
        Show(tab, turn.Begin()).FireAndForget();
    }

    private void EndTurn()
    {
        turn.End();
        shown.Clear();
    }

    private async Task Show(Toggle tab, CancellationToken token)
    {
        if (tab == friendToggle)
            await Show<ContentFriendPresenter>(token);
        else if (tab == createToggle)
            await Show<ContentsClanCreatePresenter>(token);
        else if (tab == clanToggle && userClanModel.IsInClan.CurrentValue)
            await Show<ContentsClanChatPresenter>(token);
        else
            await Show<ContentsClanSearchPresenter>(token);
        if (tab == clanToggle && !userClanModel.IsInClan.CurrentValue)
            await Show<ContentsClanRecommendPresenter>(token);
    }

    private async Task Show<T>(CancellationToken token)
        where T : Presenter
    {
        if (await subContents.Create<T>() is not { } page)
            return;

        if (token.IsCancellationRequested && !page.IsShow)
            page.Hide(); // it was made active for nobody
        token.ThrowIfCancellationRequested();
        page.HideOnDispose(shown).Show();
    }
}
