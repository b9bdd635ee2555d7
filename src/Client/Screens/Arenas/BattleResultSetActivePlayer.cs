namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Cheers for a while when a battle has brought crowns.</summary>
public sealed class BattleResultSetActivePlayer : BattleResultPlayer
{
    [Part]
    private readonly SceneObject activeNode = null!;

    [Part]
    private readonly float waitTime = 2;

    public override async Task Play()
    {
        if (LastBattleResult is not { Crown: > 0, SeasonChanged: false })
            return;

        activeNode.SetActive(true);
        await Task.Delay(TimeSpan.FromSeconds(waitTime), Stage.TimeProvider);
        if (!activeNode.IsDestroyed)
            activeNode.SetActive(false);
    }
}
