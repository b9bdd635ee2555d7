namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using R3;
using Vorn.Tiel.Platform;

/// <summary>Hears which parts a battle's windows have, so that a lesson can point at them.</summary>
public interface ITutorialNotifierInGame
{
    void OnShowInGameUIComplete(
        Button summonButton,
        Observable<bool> canSummon,
        IReadOnlyList<SlotInGameCardPresenter> bottomButtons,
        SlotInGameTowerCardPresenter? towerButton,
        SceneObject? waveRoot,
        SceneObject? surrenderRoot
    );

    void OnShowResultComplete(Button confirmButton);
}
