namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Stands in for the pages of the main screen: who the player is, all ways into a battle, and the way out.</summary>
[ResourceKey("Page_Home")]
public sealed class PageHomePresenter : Presenter
{
    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly SceneParameterHolderModel sceneParameterHolderModel = null!;

    [Inject]
    private readonly HRGame hrGame = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly IGameCoinModel coins = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IPlatformLoginProcessorAccessor platformLogin = null!;

    [Inject]
    private readonly IShutDownHandler shutDownHandler = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Part]
    private readonly NickNameSetter nick = null!;

    [Part]
    private readonly Label crown = null!;

    [Part]
    private readonly Label gold = null!;

    [Part]
    private readonly Label gem = null!;

    [Part]
    private readonly FigureView favorite = null!;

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

    [Part]
    private readonly Button practice = null!;

    [Part]
    private readonly Button logOut = null!;

    protected override void OnSetup()
    {
        userInfo.Nick.Subscribe(name => nick.Set(name, false)).DisposeOnHide(this);
        userInfo.FavoriteCardId.Subscribe(id => favorite.Id = id).DisposeOnHide(this);
        seasonModel.Crown.SubscribeToText(crown).DisposeOnHide(this);
        coins.Gold.SubscribeToText(gold).DisposeOnHide(this);
        coins.Gem.SubscribeToText(gem).DisposeOnHide(this);
        Bind(battleButton, GameMode.pvp_random);
        Bind(inf, GameMode.inf_random);
        Bind(push, GameMode.push_random);
        Bind(race, GameMode.racetrack_random);
        Bind(raid, GameMode.raid_random_01);
        practice.BindToOnClick(Practise).DisposeOnHide(this);
        logOut.BindToOnClick(LogOut).DisposeOnHide(this);
        navigationOutGameModel.SetSelectType(ENavigationType.Battle);
    }

    private void Bind(Button button, GameMode mode) =>
        button.BindToOnClick(() => sceneProcessor.MatchAndChangeScene(hrGame, mode)).DisposeOnHide(this);

    private Task Practise()
    {
        sceneParameterHolderModel.Flush();
        var parameter = sceneParameterHolderModel.GetOrCreateInGameSceneParameter();
        (parameter.gameMode, parameter.battleType, parameter.preload) = (GameMode.pvp_random, BattleType.Practice, true);
        parameter.bot = TrialPlayers.Opponent;
        return sceneProcessor.ChangeScene(SceneProcessor.InGameScene, false, false);
    }

    private async Task LogOut()
    {
        if (await systemPopup.ShowAsSid("logout_confirm", ESystemPopupType.YesNo) != ESystemPopupResult.Yes)
            return;

        var left = platformLogin.Get() is { } platform ? await platform.LogoutPlatform() : new PlatformLogoutResult(true, "");
        if (left.Success)
            await shutDownHandler.DoShutDownWithNoMessage();
        else
            await systemPopup.Show(TextSetter.FromRawText(left.Message), ESystemPopupType.Yes);
    }
}
