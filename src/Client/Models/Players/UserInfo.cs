namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>The player at this device, as the server knows them.</summary>
public sealed class UserInfo : ModelBase, IUserInfo, IUserExpInfo
{
    private readonly RMUser user;

    /// <summary>Whose values are known; what another player brings is no progress.</summary>
    private int knownUserId;

    public UserInfo(ServerResponseMap responseMap, TableFacade tableFacade)
    {
        user = responseMap.Get<RMUser>();
        MasteryPoint = user
            .Level.Select(level => level > 0 ? tableFacade.GetMasteryPointFromLevel(level) : 0)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
        user.Exp.Pairwise().Where(_ => IsKnown).Subscribe(change => OldExp = change.Previous).AddToModel(this);
        user.Level.Pairwise().Where(_ => IsKnown).Subscribe(change => Rise(change.Previous, change.Current)).AddToModel(this);
        user.OnInitComplete.Merge(user.OnSyncComplete).Subscribe(_ => Know()).AddToModel(this);
    }

    /// <summary>Who plays, for those who outlive the login: 0 and empty while nobody does.</summary>
    public static ReactiveProperty<int> UserIdValue { get; } = new();

    /// <inheritdoc cref="UserIdValue"/>
    public static ReactiveProperty<string> PlayerTagValue { get; } = new("");

    /// <summary>Stays empty: names are nothing for reports.</summary>
    public static ReactiveProperty<string> NickNameValue { get; } = new("");

    public int UserId => user.UserId;

    public string PlayerTag => user.UserPublicId ?? "";

    public string DisplayPlayerTag => $"#{PlayerTag}";

    public ReadOnlyReactiveProperty<string> Nick => user.Nick!;

    public ReadOnlyReactiveProperty<int> Exp => user.Exp;

    public ReadOnlyReactiveProperty<int> Level => user.Level;

    public ReadOnlyReactiveProperty<int> FavoriteCardId => user.FavoriteCardId;

    public ReadOnlyReactiveProperty<int> MasteryPoint { get; }

    public ReadOnlyReactiveProperty<bool> InitComplete => user.InitComplete;

    public int OldExp { get; private set; }

    public UnShownLevelUp UnShownLevelUp { get; } = new();

    private bool IsKnown => knownUserId != 0 && knownUserId == user.UserId;

    public Task<bool> RequestSetNick(string nick) => new RequestUserUpdateNick(nick).RequestDone();

    protected override void OnDispose() => (UserIdValue.Value, PlayerTagValue.Value) = (0, "");

    private void Know()
    {
        if (IsKnown)
            return;

        knownUserId = user.UserId;
        OldExp = user.Exp.Value;
        UnShownLevelUp.Clear();
        (PlayerTagValue.Value, UserIdValue.Value) = (PlayerTag, UserId);
    }

    private void Rise(int from, int to)
    {
        for (var level = from + 1; level <= to; level++)
            UnShownLevelUp.Add(level);
    }
}
