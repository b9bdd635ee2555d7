namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.FX;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>What the results of all modes share: both players and their mood, the tune, and the way back.</summary>
public abstract class ResultClip<T> : Presenter<T>
{
    /// <summary>In seconds: whoever still taps for the battle doesn't leave the result by it.</summary>
    private const float TimeToLook = 1.2f;

    [Inject]
    private readonly IInGameModel inGameModel = null!;

    [Inject]
    private readonly IFriendModel? friendModel; // none where nobody is logged in

    [Inject]
    private readonly ITutorialNotifierInGame tutorialNotifierInGame = null!;

    [Inject]
    private readonly INotiMessage? notiMessage;

    [Part]
    private readonly PlayerPlate ally = null!;

    /// <summary>The opponent or partner.</summary>
    [Part]
    private readonly PlayerPlate other = null!;

    /// <summary>Marks whoever gave up.</summary>
    [Part]
    private readonly SceneObject? allySurrender;

    /// <inheritdoc cref="allySurrender"/>
    [Part]
    private readonly SceneObject? enemySurrender;

    [Part]
    private readonly StateActivator? winLoseActivator;

    [Part]
    private readonly Button closeButton = null!;

    /// <summary>Asks the other player to become a friend; not there for friends and computer players.</summary>
    [Part]
    private readonly Button? inviteFriendButton;

    protected IInGameModel InGameModel => inGameModel;

    /// <summary>Not the battle's own, which the result covers.</summary>
    private ISystemMessage? SystemMessage => Stage.Contexts.Find(BootStrap.DefaultContext)?.TryResolve<ISystemMessage>();

    /// <summary>Fills in who has fought and how it has ended, which is known before it is shown.</summary>
    /// <inheritdoc cref="ShowEnd"/>
    public void Expect(bool isGood, bool isPartner)
    {
        Stage.Contexts.Inject(this);
        SetPlayers(inGameModel.AllyPlayerData, inGameModel.EnemyPlayerData, isGood, isPartner);
    }

    /// <param name="isGood">Whether there is something to celebrate.</param>
    /// <param name="isPartner">Whether the other player feels the same.</param>
    /// <param name="isSurrender">Whether it ended because the loser gave up.</param>
    /// <param name="close">Leads back to where the battle was begun.</param>
    protected void ShowEnd(
        IPlayerData? allyPlayer,
        IPlayerData? otherPlayer,
        bool isGood,
        bool isPartner,
        bool isSurrender,
        Func<BattleType, Task> close
    )
    {
        notiMessage?.Hold().DisposeOnHide(this);
        SetPlayers(allyPlayer, otherPlayer, isGood, isPartner);
        allySurrender.SetActiveIfNotNull(isSurrender && !isGood);
        enemySurrender.SetActiveIfNotNull(isSurrender && isGood);
        CommonSFXDefines.Play(isGood ? "win" : "lose");
        SoundSystem.PlayBGM(CommonSFXDefines.Instance.FindSFX(isGood ? "result_win" : "result_lose"))?.DisposeOnHide(this);

        OfferFriendship(otherPlayer?.UserId ?? 0);
        Bind(closeButton, () => close(inGameModel.BattleType));
        tutorialNotifierInGame.OnShowResultComplete(closeButton);
    }

    private void SetPlayers(IPlayerData? allyPlayer, IPlayerData? otherPlayer, bool isGood, bool isPartner)
    {
        ally.Set(allyPlayer, inGameModel.AllyDeck);
        other.Set(otherPlayer, inGameModel.EnemyDeck);
        if (isPartner)
            (ally.HasCrowns, other.HasCrowns) = (false, false); // nobody wins or loses any
        ally.ShowMood(isGood);
        other.ShowMood(isGood == isPartner);
        winLoseActivator?.SetState(isGood ? "Win" : "Lose");
    }

    private void OfferFriendship(int userId)
    {
        inviteFriendButton.SetActiveIfNotNull(!ComputerUsers.Has(userId) && friendModel?.IsFriend(userId) == false);
        inviteFriendButton?.BindToOnClick(() => InviteFriend(userId)).DisposeOnHide(this);
    }

    private async Task InviteFriend(int userId)
    {
        var result = await friendModel!.RequestFriendInvite(userId);
        if (result == EFriendResult.Success)
            inviteFriendButton.SetActiveIfNotNull(false);
        var sid = result switch
        {
            EFriendResult.Success => "friend_send_request_msg",
            EFriendResult.MaxFriend => "friend_list_max_msg",
            EFriendResult.InvitorToMe => "friend_already_applicant_msg",
            _ => "",
        };
        if (sid.Length > 0)
            SystemMessage?.ShowMessage(sid);
    }

    /// <summary>Comes after a moment and works once.</summary>
    private void Bind(Button button, Func<Task> leave)
    {
        button.Object.SetActive(false);
        Observable
            .Timer(TimeSpan.FromSeconds(TimeToLook), Stage.TimeProvider)
            .Subscribe(button, static (_, b) => b.Object.SetActive(true))
            .DisposeOnHide(this);
        button.OnClick.Take(1).Subscribe(_ => Leave(leave).FireAndForget()).DisposeOnHide(this);
    }

    /// <summary>It stays until something else covers the battle.</summary>
    private async Task Leave(Func<Task> leave)
    {
        try
        {
            await leave();
        }
        finally
        {
            if (IsShow)
                Hide();
        }
    }
}
