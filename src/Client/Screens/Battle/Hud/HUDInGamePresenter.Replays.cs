namespace Vorn.Tiel.UI;

using System;
using System.Globalization;
using R3;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <content>Who watches a recorded battle chooses its speed.</content>
public sealed partial class HUDInGamePresenter
{
    /// <summary>In ticks a second, in the order in which the button goes through them.</summary>
    private static readonly int[] ReplaySpeeds = [1000, 2000, 4000, 8000, 16000, 500];

    [Inject]
    private readonly HRGame game = null!;

    [Part]
    private readonly Button? speedButton;

    [Part]
    private readonly Label? speedText;

    private void SetupReplay()
    {
        var isReplay = inGameModel.BattleType == BattleType.Replay;
        speedButton.SetActiveIfNotNull(isReplay);
        if (!isReplay || speedButton is null)
            return;

        var index = 0;
        ShowSpeed(ReplaySpeeds[index]);
        speedButton
            .OnClick.Subscribe(_ =>
            {
                index = (index + 1) % ReplaySpeeds.Length;
                game.ChangeSpeed(ReplaySpeeds[index]);
                ShowSpeed(ReplaySpeeds[index]);
            })
            .DisposeOnHide(this);
        Disposable.Create(game, static game => game.ChangeSpeed(ReplaySpeeds[0])).DisposeOnHide(this);
    }

    private void ShowSpeed(int ticksPerSecond) =>
        speedText?.Text = string.Create(CultureInfo.InvariantCulture, $"{ticksPerSecond / 1000f:F1}x");
}
