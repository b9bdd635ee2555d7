namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Asks whether the player really wants to give up.</summary>
[ResourceKey("Window_Surrender")]
public sealed class WindowSurrenderPresenter : Presenter
{
    [Part]
    private readonly Button surrenderButton = null!;

    [Inject]
    private readonly IInGameModel inGameModel = null!;

    protected override void OnSetup()
    {
        surrenderButton.OnClick.Subscribe(this, static (_, window) => window.GiveUp()).DisposeOnHide(this);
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
