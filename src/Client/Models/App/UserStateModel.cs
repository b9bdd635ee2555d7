namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData.Enum;

/// <inheritdoc cref="IUserStateModel"/>
public sealed class UserStateModel : ModelBase, IUserStateModel
{
    private readonly ReactiveProperty<UserReportedState> userState = new(UserReportedState.OutGame);

    public ReadOnlyReactiveProperty<UserReportedState> UserState => userState;

    public bool MailRequested { get; set; }

    public void ReportUserState(UserReportedState state) => userState.Value = state;
}
