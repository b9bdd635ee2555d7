namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Says how many crowns a lost battle has cost.</summary>
public sealed class BattleResultCrownDownPlayer : BattleResultPlayer
{
    [Part]
    private readonly SceneObject activeObject = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly float waitSec = 2;

    public override async Task Play()
    {
        if (LastBattleResult is not { Crown: < 0, SeasonChanged: false } result)
            return;

        crownText.Text = Numerals.Write(result.Crown);
        activeObject.SetActive(true);
        await Task.Delay(TimeSpan.FromSeconds(waitSec), Stage.TimeProvider);
        if (!activeObject.IsDestroyed)
            activeObject.SetActive(false);
    }
}
