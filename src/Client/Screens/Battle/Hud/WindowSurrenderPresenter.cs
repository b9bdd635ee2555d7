namespace Vorn.Tiel.UI;

using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Asks whether the player really wants to give up, and says what it costs. Where nobody can lose, it costs nothing.</summary>
[ResourceKey("Window_Surrender")]
public sealed class WindowSurrenderPresenter : Presenter
{
    [Part]
    private readonly TextSetter infoText = null!;

    [Part]
    private readonly Button surrenderButton = null!;

    [Inject]
    private readonly IInGameModel inGameModel = null!;

    protected override void OnSetup()
    {
        var isPush = inGameModel.RuleType == RuleType.Push;
        infoText.Object.SetActive(isPush || inGameModel.RuleType is RuleType.Pvp or RuleType.PvpChallengeMana);
        infoText.SetText(isPush ? "ingame_surrender_push_info" : "ingame_surrender_info");
        surrenderButton.AsDecision().Subscribe(this, static (_, window) => window.GiveUp()).DisposeOnHide(this);
        inGameModel
            .GameState.Where(static state => state == GameState.End)
            .Subscribe(this, static (_, window) => window.Hide())
            .DisposeOnHide(this);
    }

    private void GiveUp()
    {
        if (inGameModel.GameState.CurrentValue == GameState.Playing)
            inGameModel.RequestSurrender();
        Hide();
    }
}
