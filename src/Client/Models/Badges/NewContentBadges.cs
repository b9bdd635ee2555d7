namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Table;

public sealed class CountNewlyAcquiredUnreadCard(INewContentsModel contents)
    : NotiInfo(ENotiIconType.RedNumber, contents.NewlyAcquiredCardIds.ObserveCount(true));

public sealed class CountNewlyAcquiredUnreadBattleSkin(INewContentsModel contents)
    : NotiInfo(ENotiIconType.RedNumber, contents.NewlyAcquiredBattleSkinIds.ObserveCount(true));

public sealed class CountNewlyAcquiredUnreadEmoticon(INewContentsModel contents)
    : NotiInfo(ENotiIconType.RedNumber, contents.NewlyAcquiredEmoticonIds.ObserveCount(true));

/// <summary>Cards that came with an update. Those of later seasons wait for theirs.</summary>
public sealed class ExistNewlyUpdatedUnreadCard(TableFacade tableFacade, INewContentsModel contents, ISeasonModel seasonModel)
    : NotiInfo(
        ENotiIconType.New,
        contents
            .NewlyUpdatedCardIds.ObserveCount(true)
            .CombineLatest(
                seasonModel.SeasonId,
                (_, season) => contents.NewlyUpdatedCardIds.Count(id => tableFacade.GetTable<TableCard>().IsReleased(id, season))
            )
    );

public sealed class ExistNewlyUpdatedUnreadBattleSkin(INewContentsModel contents)
    : NotiInfo(ENotiIconType.New, contents.NewlyUpdatedBattleSkinIds.ObserveCount(true));

public sealed class ExistNewlyUpdatedUnreadEmoticon(INewContentsModel contents)
    : NotiInfo(ENotiIconType.New, contents.NewlyUpdatedEmoticonIds.ObserveCount(true));

public sealed class IsNewlyUpdatedUnreadCardId(TableFacade tableFacade, INewContentsModel contents, ISeasonModel seasonModel, int cardId)
    : NotiInfo(
        ENotiIconType.New,
        contents
            .NewlyUpdatedCardIds.ObserveContains(cardId)
            .CombineLatest(seasonModel.SeasonId, (isNew, season) => isNew && tableFacade.GetTable<TableCard>().IsReleased(cardId, season))
    );

public sealed class IsNewlyAcquiredUnreadCardId(INewContentsModel contents, int cardId)
    : NotiInfo(ENotiIconType.Red, contents.NewlyAcquiredCardIds.ObserveContains(cardId));

public sealed class IsNewlyUpdatedUnreadBattleSkinId(INewContentsModel contents, int skinId)
    : NotiInfo(ENotiIconType.New, contents.NewlyUpdatedBattleSkinIds.ObserveContains(skinId));

public sealed class IsNewlyAcquiredUnreadBattleSkinId(INewContentsModel contents, int skinId)
    : NotiInfo(ENotiIconType.Red, contents.NewlyAcquiredBattleSkinIds.ObserveContains(skinId));

public sealed class IsNewlyUpdatedUnreadEmoticon(INewContentsModel contents, int emoticonId)
    : NotiInfo(ENotiIconType.New, contents.NewlyUpdatedEmoticonIds.ObserveContains(emoticonId));

public sealed class IsNewlyAcquiredUnreadEmoticon(INewContentsModel contents, int emoticonId)
    : NotiInfo(ENotiIconType.Red, contents.NewlyAcquiredEmoticonIds.ObserveContains(emoticonId));

file static class CardRelease
{
    public static bool IsReleased(this TableCard cards, int cardId, int season) =>
        cards.GetValue(cardId, false).GetReleaseState(season) == global::TableExtension.ECardReleaseState.Released;
}
