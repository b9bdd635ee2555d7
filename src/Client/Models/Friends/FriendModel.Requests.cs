namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <content>What the server is asked for.</content>
public sealed partial class FriendModel
{
    private const int MostRequests = 5;
    private static readonly TimeSpan RequestBreak = TimeSpan.FromSeconds(2);
    private static readonly TimeSpan InsufficientTime = TimeSpan.FromMinutes(10);

    private readonly Dictionary<int, ReactiveProperty<EFriendInsufficientRaidTokenState>> insufficientRaidTokenStates = [];

    public async Task<IEnumerable<IFriendDataModel>?> GetFriends() => await RequestFriendInfo() ? Friends : null;

    /// <summary>Fetches the list, unless the chat keeps it up to date.</summary>
    /// <returns>Whether there is a list.</returns>
    public async Task<bool> RequestFriendInfo()
    {
        if (friends.InitComplete.CurrentValue && isConnected)
            return true;

        return await this.Insist(MostRequests, RequestBreak, static () => new RequestFriendInfo().InBackground()) is not null
            || !isDisposed && friends.InitComplete.CurrentValue;
    }

    public async Task<EFriendResult> RequestFriendInvite(int userId)
    {
        await RequestFriendInfo();
        return !CanInvite() ? EFriendResult.MaxFriend
            : userId == userInfo.UserId ? EFriendResult.ErrorInviteSelf
            : IsFriend(userId) ? EFriendResult.AlreadyFriend
            : IsUserThatInviteToMe(userId) ? EFriendResult.InvitorToMe
            : await Ask(new RequestFriendInvite(userId));
    }

    public async Task<EFriendResult> RequestFriendInvite(string tag)
    {
        await RequestFriendInfo();
        return !CanInvite() ? EFriendResult.MaxFriend
            : tag == userInfo.PlayerTag ? EFriendResult.ErrorInviteSelf
            : await Ask(new RequestFriendInvite(tag));
    }

    public async Task<EFriendResult> RequestFriendAccept(int userId) =>
        CanInvite() ? await Ask(new RequestFriendAcceptInvite(userId)) : EFriendResult.MaxFriend;

    public async Task<bool> RequestFriendReject(int userId) => await Ask(new RequestFriendRejectInvite(userId)) == EFriendResult.Success;

    public async Task<bool> RequestFriendDelete(int userId) => await Ask(new RequestFriendRemove(userId)) == EFriendResult.Success;

    public void RequestFriendFavorite(int userId, bool on) => friendFavoriteModel.RequestFavorite(userId, on);

    public ReadOnlyReactiveProperty<EFriendInsufficientRaidTokenState> GetInsufficientRaidTokenState(int userId) => GetTokenState(userId);

    public void SetIfInsufficientRaidTokenState(int userId, EFriendInsufficientRaidTokenState state)
    {
        GetTokenState(userId).Value = state;
        if (state == EFriendInsufficientRaidTokenState.Insufficient)
            Observable
                .Timer(InsufficientTime)
                .Subscribe(_ => GetTokenState(userId).Value = EFriendInsufficientRaidTokenState.UnKnown)
                .AddToModel(this);
    }

    /// <summary>Anything but a plain yes is an error, warnings included.</summary>
    private static async Task<EFriendResult> Ask(GameRequest request)
    {
        await request.Request();
        return request.Code == 0 ? EFriendResult.Success : EFriendResult.AnyError;
    }

    private ReactiveProperty<EFriendInsufficientRaidTokenState> GetTokenState(int userId)
    {
        if (!insufficientRaidTokenStates.TryGetValue(userId, out var state))
            insufficientRaidTokenStates.Add(userId, state = new(EFriendInsufficientRaidTokenState.Sufficient));
        return state;
    }
}
