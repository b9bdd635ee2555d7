namespace Vorn.Tiel.Model;

using System;
using System.Globalization;
using System.IO;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>How far a launch has come.</summary>
public enum ELaunchState
{
    Undefined = 0,

    /// <summary>The player has to choose how to log in.</summary>
    SelectLoginPlatform = 1,
    LoginPlatform = 2,
    LoginGameServer = 3,
    PatchTable = 4,
    GetUserInfo = 5,
    Complete = 6,
}

/// <summary>Makes of a chosen way to log in a player who is logged in, with the server's present tables and records.</summary>
public sealed class GameLaunchProcessor(
    IPlatformLoginProcessorFactory platforms,
    PlatformLoginProcessorHolder currentPlatform,
    ITermAgreeModel termAgreeModel,
    AuthProcessor authProcessor,
    IErrorCodeHandler errorCodeHandler,
    TableFacade tableFacade,
    HRGame hrGame,
    HRLobbyClient lobbyClient,
    ServerResponseMap responseMap,
    IShutDownStateModel shutDownStateModel,
    ISystemPopup? systemPopup = null,
    IShortTermRaceModel? shortTermRaceModel = null,
    IRaceTrackClanModel? raceTrackClanModel = null,
    ILevelPassModel? levelPassModel = null,
    UserFolder? userFolder = null,
    Preferences? preferences = null
) : ModelBase
{
    private const int BlockedAccountCode = -10104;

    private readonly ReactiveProperty<ELaunchState> launchState = new(ELaunchState.SelectLoginPlatform);
    private Task<LaunchResult>? running;

    public enum ELaunchResult
    {
        Undefined = 0,
        Error = 1,
        Success = 2,

        /// <summary>There was nothing to do.</summary>
        AlreadySessionLogin = 3,

        /// <summary>A battle of the player still runs.</summary>
        NeedToReconnect = 4,
        ServerMaintenance = 5,

        /// <summary>The servers can't be reached.</summary>
        RequestInitError = 6,
    }

    public ReadOnlyReactiveProperty<ELaunchState> LaunchState => launchState;

    /// <summary>Never fails. Who calls during a launch gets its result.</summary>
    public Task<LaunchResult> Launch(PlatformLoginTypeInfo platformLoginTypeInfo) =>
        authProcessor.IsSessionLogin && running is not { IsCompleted: false }
            ? Task.FromResult(new LaunchResult(ELaunchResult.AlreadySessionLogin))
        : running is { IsCompleted: false } under ? under
        : running = Run(platformLoginTypeInfo);

    protected override void OnDispose() => launchState.Dispose();

    private async Task<LaunchResult> Run(PlatformLoginTypeInfo info)
    {
        LaunchResult result;
        try
        {
            if (userFolder?.Problem != null)
                await SayThatNothingIsSaved(); // what was won before seems gone, too
            else if (preferences is { AreLost: true } && systemPopup != null)
                await systemPopup.Show(TextSetter.FromSid("error_progress_lost"), ESystemPopupType.Yes); // nobody knows which guest it was
            result = await LogIn(info);
        }
        catch (Exception) when (isDisposed)
        {
            return new LaunchResult(ELaunchResult.Undefined); // the player has closed the game meanwhile
        }
        catch (Exception e)
        {
            Log.Exception(e);
            result = new LaunchResult(ELaunchResult.Error, Exception: e);
            await Explain(e);
        }

        if (isDisposed || result.ResultCode is ELaunchResult.Success or ELaunchResult.NeedToReconnect)
            return result;

        // The next launch begins anew.
        if (authProcessor.IsSessionLogin)
            authProcessor.Logout();
        launchState.Value = ELaunchState.SelectLoginPlatform;
        return result;
    }

    private async Task<LaunchResult> LogIn(PlatformLoginTypeInfo info)
    {
        launchState.Value = ELaunchState.LoginPlatform;
        var platform = platforms.Create(info) ?? throw new InvalidOperationException($"Nobody logs players in with {info}.");
        var account = await platform.LoginPlatform();
        var isPortal = info.PlatformLoginType == AuthProcessor.EPlatformLoginType.Portal;
        if (account.Type != EPlatformLoginResultType.Success)
        {
            if (isPortal)
                await Say(account.Message);
            return new LaunchResult(ELaunchResult.Error);
        }

        if (isPortal && !await AgreeToTerms())
            return new LaunchResult(ELaunchResult.Error);

        currentPlatform.Set(platform);
        launchState.Value = ELaunchState.LoginGameServer;
        var login = await authProcessor.StartLogin((int)info.PlatformLoginType, account);
        return login.Result == ELoginGameServerResultType.Success ? await Prepare() : await Explain(login);
    }

    /// <summary>A game that begins anew says so itself, and of a request that failed the player has heard already.</summary>
    private Task Explain(Exception failure) =>
        systemPopup is null
        || failure is OperationCanceledException or FailedRequestException
        || isDisposed
        || shutDownStateModel.IsShutDown.CurrentValue
            ? Task.CompletedTask
        : failure is IOException or UnauthorizedAccessException ? SayThatNothingIsSaved()
        : systemPopup.Show(TextSetter.FromSid("text_notice_error_undefined"), ESystemPopupType.Yes);

    /// <summary>The player has to know where to look.</summary>
    private Task SayThatNothingIsSaved() =>
        systemPopup?.Show(TextSetter.FromSid("error_not_saved", text => Markup.Of($"{text}\n{userFolder?.Wanted}")), ESystemPopupType.Yes)
        ?? Task.CompletedTask;

    private async Task<bool> AgreeToTerms()
    {
        var terms = await termAgreeModel.RequestTermAgree().FirstAsync();
        if (!terms.Success)
            await Say(terms.Message);
        return terms.Success && (terms.AlreadyAgree || terms.Agree);
    }

    private async Task<LaunchResult> Explain(LoginGameServerResult login)
    {
        switch (login.Result)
        {
            case ELoginGameServerResultType.ErrorMaintenance:
                return new LaunchResult(ELaunchResult.ServerMaintenance);
            case ELoginGameServerResultType.ErrorBlockedAccount:
                await errorCodeHandler.HandleError(BlockedAccountCode, true);
                break;
            case ELoginGameServerResultType.Error when !authProcessor.IsInitComplete:
                return new LaunchResult(ELaunchResult.RequestInitError);
            case ELoginGameServerResultType.Error
                when int.TryParse(login.Message, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var code):
                await errorCodeHandler.HandleError(code, true);
                break;
            default:
                await Say(login.Message);
                break;
        }

        return new LaunchResult(ELaunchResult.Error);
    }

    /// <summary>The player is logged in; now the game has to know what the server knows.</summary>
    private async Task<LaunchResult> Prepare()
    {
        launchState.Value = ELaunchState.PatchTable;
        await tableFacade.PatchAllTables(ApiServerAddress.GameServerAPI);
        await tableFacade.LoadTableAllAsync();
        if (isDisposed)
            return new LaunchResult(ELaunchResult.Undefined); // the player has closed the game meanwhile

        hrGame.Initialize(tableFacade);

        launchState.Value = ELaunchState.GetUserInfo;
        var request = new RequestUserGetInfo(responseMap.Get<RMResponseHash>());
        if (!await request.RequestDone())
            return new LaunchResult(ELaunchResult.Error);

        var damage = 0;
        if (request.ExtraData?.TryGetInt("damage", ref damage) == true)
            await errorCodeHandler.HandleError(damage, true); // of what the server keeps: who misses something knows why

        (shortTermRaceModel as IUpdatableFromJson)?.UpdateFromJson(request.ExtraData);
        (raceTrackClanModel as IUpdatableFromJson)?.UpdateFromJson(request.ExtraData);
        levelPassModel?.ForceConfirmContentIfComplete();

        // Whoever comes back to a battle asks the lobby for it.
        lobbyClient.Start(HttpSessionValidator.SessionToken);
        launchState.Value = ELaunchState.Complete;
        return request.GetExtraData<ExtraDataBattleInfo>("battle_info") is { ReconnectBattleId: > 0 and var battleId }
            ? new LaunchResult(ELaunchResult.NeedToReconnect, battleId)
            : new LaunchResult(ELaunchResult.Success);
    }

    private Task Say(string? message) =>
        systemPopup is null || string.IsNullOrEmpty(message)
            ? Task.CompletedTask
            : systemPopup.Show(TextSetter.FromRawText(message), ESystemPopupType.Yes);

    /// <param name="ReconnectBattleId">The battle that still runs.</param>
    /// <param name="Exception">What went wrong, if it was one.</param>
    public readonly record struct LaunchResult(ELaunchResult ResultCode, int ReconnectBattleId = 0, Exception? Exception = null);

    /// <summary>The battle that waits for the player.</summary>
    public sealed class ExtraDataBattleInfo : IUpdatableFromJson
    {
        private int reconnectBattleId;

        /// <summary>0 for none.</summary>
        public int ReconnectBattleId => reconnectBattleId;

        public void UpdateFromJson(JsonData? json) => json?.TryGetInt("id_battle", ref reconnectBattleId);
    }
}
