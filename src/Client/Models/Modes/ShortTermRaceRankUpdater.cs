namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData.Enum;

/// <summary>Keeps the player's rank up to date while they look at it.</summary>
public sealed class ShortTermRaceRankUpdater : ModelBase
{
    public ShortTermRaceRankUpdater(
        IShortTermRaceModel shortTermRaceModel,
        IUserStateModel userStateModel,
        INavigationOutGameModel navigationModel
    ) =>
        userStateModel
            .UserState.CombineLatest(
                navigationModel.SelectedType,
                shortTermRaceModel.IsJoined,
                shortTermRaceModel.State,
                static (user, page, isJoined, race) =>
                    user == UserReportedState.OutGame && page == ENavigationType.Battle && isJoined && race != EShortTermRaceState.Ready
            )
            .Where(static isWanted => isWanted)
            .Subscribe(_ => shortTermRaceModel.RequestShortInfo(false).FireAndForget())
            .AddToModel(this);
}
