namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData.Enum;

/// <summary>What the player is doing, as friends and the lobby are told.</summary>
public interface IUserStateModel
{
    ReadOnlyReactiveProperty<UserReportedState> UserState { get; }

    void ReportUserState(UserReportedState state);

    /// <summary>Whether this run has fetched the player's mails.</summary>
    bool MailRequested { get; set; }
}
