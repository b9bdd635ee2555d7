namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Where the game begins: one tap leads into a battle.</summary>
[ResourceKey("Page_Home")]
public sealed class PageHomePresenter : Presenter
{
    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly SceneParameterHolderModel sceneParameterHolderModel = null!;

    [Part]
    private readonly Button battleButton = null!;

    [Part]
    private readonly Button inf = null!;

    [Part]
    private readonly Button push = null!;

    [Part]
    private readonly Button race = null!;

    [Part]
    private readonly Button raid = null!;

    protected override void OnSetup()
    {
        Bind(battleButton, GameMode.pvp_random);
        Bind(inf, GameMode.inf_random);
        Bind(push, GameMode.push_random);
        Bind(race, GameMode.racetrack_random);
        Bind(raid, GameMode.raid_random_01);
    }

    private void Bind(Button button, GameMode mode) => button.BindToOnClick(() => Play(mode)).DisposeOnHide(this);

    private Task Play(GameMode mode)
    {
        var parameter = sceneParameterHolderModel.GetOrCreateInGameSceneParameter();
        (parameter.gameMode, parameter.preload, parameter.bot) = (mode, true, TrialPlayers.Opponent);
        return sceneProcessor.ChangeScene(SceneProcessor.SceneNameFromGameMode(mode), false, false);
    }
}
