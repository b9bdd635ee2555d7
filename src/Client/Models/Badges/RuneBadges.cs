namespace Vorn.Tiel.Model;

using System;
using System.Linq;
using R3;
using Vorn.Tiel.ApiServerResponseMap;

/// <summary>A badge about runes. It never shows anything when there were no runes as it was made.</summary>
public abstract class RuneBadge(ENotiIconType iconType, Func<Observable<int>> counts)
    : NotiInfo(iconType, RuneConfig.On ? counts() : BadgeStreams.Nothing);

public sealed class CountNewlyAcquiredUnreadRune(IRuneManager runeManager)
    : RuneBadge(ENotiIconType.RedNumber, () => runeManager.NewlyAcquiredRuneIds.ObserveCount(true));

public sealed class CountUpgradableRune(ServerResponseMap responseMap, IRuneManager runeManager)
    : RuneBadge(
        ENotiIconType.GreenNumber,
        () =>
            responseMap
                .Get<RMCard>()
                .OnSyncComplete.Now()
                .CombineLatest(
                    responseMap.Get<RMRune>().OnSyncComplete.Now(),
                    (_, _) =>
                        runeManager
                            .GetAllRunes()
                            .Count(static rune =>
                                rune
                                    is {
                                        RuneDevState: ERuneDevState.Release,
                                        OwnedCard.CurrentValue: true,
                                        IsLocked.CurrentValue: false,
                                        UpgradeAvailable.CurrentValue: true
                                    }
                            )
                )
    );

public sealed class ExistUpgradableRune(ServerResponseMap responseMap, IRuneManager runeManager, int cardId)
    : RuneBadge(
        ENotiIconType.Green,
        () =>
            responseMap
                .Get<RMRune>()
                .OnSyncComplete.Now()
                .Select(_ =>
                    runeManager
                        .GetRunes(cardId)
                        .Count(static rune => rune is { RuneDevState: ERuneDevState.Release, UpgradeAvailable.CurrentValue: true })
                )
    );

public sealed class ExistNewlyAcquiredUnreadRune(IRuneManager runeManager, int cardId)
    : RuneBadge(ENotiIconType.Red, () => Observe(runeManager, cardId))
{
    private static Observable<int> Observe(IRuneManager runeManager, int cardId)
    {
        int[] runeIds =
        [
            .. runeManager
                .GetRunes(cardId)
                .Where(static rune => rune.RuneDevState == ERuneDevState.Release)
                .Select(static rune => rune.RuneId),
        ];
        return runeManager
            .NewlyAcquiredRuneIds.ObserveCount(true)
            .Select(_ => runeIds.Any(id => runeManager.NewlyAcquiredRuneIds.Contains(id)) ? 1 : 0);
    }
}

public sealed class IsNewlyAcquiredUnreadRune(IRuneManager runeManager, int runeId)
    : RuneBadge(ENotiIconType.Red, () => runeManager.NewlyAcquiredRuneIds.ObserveContains(runeId).Select(static isNew => isNew ? 1 : 0));
