namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The bar at the lower edge of the main screen, with a button for each page.</summary>
[ResourceKey("Navigation_OutGame")]
public sealed class NavigationOutGamePresenter : Presenter
{
    private bool isTutorialComplete;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IServerCacheSaveRequest serverCacheSaveRequest = null!;

    [Inject]
    private readonly ITutorialModel tutorialModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ITutorialNotifierOutGame tutorialNotifierOutGame = null!;

    [Part]
    private readonly NavigationButton[] navigationButtons = [];

    [Part]
    private readonly NavigationObtainerPresenter[] obtainerPresenters = [];

    /// <summary>It leads to the social page, and would lie over its tab and the chat there.</summary>
    [Part]
    private readonly SceneObject? socialBubbleRoot;

    [Part]
    private readonly SlotSocialBubbleNotiPresenter? socialBubble;

    [Part]
    private readonly SlotChallengeNavigationIconPresenter? challengeIconPresenter;

    [Part]
    private readonly SlotChallengeBubbleNotiPresenter? challengeBubblePresenter;

    protected override void OnSetup()
    {
        // a page is chosen only when it has come to rest; its tab rises as it sets out
        navigationOutGameModel.OnStartSelect.Prepend(navigationOutGameModel.DefaultNavigationType).Subscribe(Raise).DisposeOnHide(this);
        navigationOutGameModel.SelectedType.Subscribe(ShowSelected).DisposeOnHide(this);
        tutorialModel.ObserveMainComplete().Subscribe(Unlock).DisposeOnHide(this);
        foreach (var button in navigationButtons)
            button.Toggle.OnTap.Subscribe(_ => Select(button.Type)).DisposeOnHide(this);

        tutorialNotifierOutGame.OnShowOutGameNavigationComplete(Find(ENavigationType.Deck), Find(ENavigationType.Battle));
        socialBubble?.HideOnHide(this).Show();
        foreach (var obtainer in obtainerPresenters)
            obtainer.HideOnHide(this).Show();
        challengeIconPresenter?.HideOnHide(this).Show();
        challengeBubblePresenter?.HideOnHide(this).Show();
    }

    /// <summary>Pages that the first lessons don't need.</summary>
    private static bool ComesLater(ENavigationType type) =>
        type is ENavigationType.Shop or ENavigationType.Social or ENavigationType.Challenge;

    private void ShowSelected(ENavigationType type)
    {
        Raise(type);
        serverCacheSaveRequest.Request();
    }

    private void Raise(ENavigationType type)
    {
        socialBubbleRoot?.SetActive(type != ENavigationType.Social);
        if (navigationButtons.FirstOrDefault(button => button.Type == type) is { } selected)
            selected.Toggle.IsOn = true;
    }

    private void Unlock(bool isComplete)
    {
        isTutorialComplete = isComplete;
        foreach (var button in navigationButtons)
            button.Toggle.Interactable = isComplete || !ComesLater(button.Type);
    }

    private void Select(ENavigationType type)
    {
        if (isTutorialComplete || !ComesLater(type))
            navigationOutGameModel.RequestSelect(type);
        else
            systemMessage.ShowMessage("tutorial_lock_contents_msg");
    }

    private SceneObject? Find(ENavigationType type) => navigationButtons.FirstOrDefault(button => button.Type == type)?.Toggle.Object;

    private sealed class NavigationButton
    {
        [Part]
        private readonly ENavigationType type = ENavigationType.Undefined;

        [Part]
        private readonly Toggle toggle = null!;

        public ENavigationType Type => type;

        public Toggle Toggle => toggle;
    }
}
