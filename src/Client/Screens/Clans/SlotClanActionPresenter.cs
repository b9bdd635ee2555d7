namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>What the player may do with a member of the clan. It needs their user id and clan id, and what closes the window around it.</summary>
public sealed class SlotClanActionPresenter : Presenter<int, int, Action>
{
    [Inject]
    private readonly IUserClanAction userClanAction = null!;

    [Part]
    private readonly Button? inviteButton;

    [Part]
    private readonly Button? changeMasterButton;

    [Part]
    private readonly Button? gradeUpButton;

    [Part]
    private readonly Button? gradeDownButton;

    [Part]
    private readonly Button? banButton;

    protected override void OnSetup(int userId, int clanId, Action requireHide)
    {
        var authority = userClanAction.Authority;
        Observable
            .CombineLatest(
                Offer(inviteButton, authority.CanInvite(userId, clanId), userClanAction.RequestInvite, userId),
                Offer(changeMasterButton, authority.CanChangeMaster(userId), userClanAction.RequestChangeMaster, userId),
                Offer(gradeUpButton, authority.CanChangeGradeUp(userId), userClanAction.RequestChangeGradeUp, userId),
                Offer(gradeDownButton, authority.CanChangeGradeDown(userId), userClanAction.RequestChangeGradeDown, userId),
                Offer(banButton, authority.CanBan(userId), Ban, userId)
            )
            .Subscribe(this, static (offers, strip) => strip.SetActive(offers.Contains(true)))
            .DisposeOnHide(this);

        async Task<bool> Ban(int id)
        {
            var isGone = await userClanAction.RequestBan(id);
            if (isGone)
                requireHide();
            return isGone;
        }
    }

    /// <summary>Shows a button as long as its work is allowed.</summary>
    private Observable<bool> Offer(Button? button, Observable<bool> allowed, Func<int, Task<bool>> act, int userId)
    {
        button.BindToOnClick(() => act(userId)).DisposeOnHide(this);
        return allowed.Do(button, static (isAllowed, b) => b.SetActiveIfNotNull(isAllowed));
    }
}
