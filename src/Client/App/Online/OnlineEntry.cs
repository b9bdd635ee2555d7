namespace Vorn.Tiel.Online;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.CommonPacket.Utils;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.HostRender.System.Client;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Goes the way from nothing into a battle and says how far it has come.</summary>
internal sealed class OnlineEntry : Component
{
    private const string GuestId = "guest_id";

    private readonly CancellationTokenSource leaving = new();

    [Part]
    private readonly Label step = null!;

    [Part]
    private readonly Bar progress = null!;

    [Part]
    private readonly Button back = null!;

    [Inject]
    private HRGame game = null!;

    [Inject]
    private HRLobbyClient lobby = null!;

    [Inject]
    private AuthProcessor auth = null!;

    [Inject]
    private ServerResponseMap records = null!;

    [Inject]
    private TableFacade tables = null!;

    [Inject]
    private Preferences preferences = null!;

    protected override void OnStart()
    {
        back.OnClick.Subscribe(this, static (_, page) => page.Leave());
        Enter().FireAndForget();
    }

    protected override void OnDestroy() => leaving.Cancel();

    private void Leave()
    {
        leaving.Cancel();
        Stage.Scenes.LoadAsync("gallery").FireAndForget();
    }

    private async Task Enter()
    {
        try
        {
            Say("Logging in", 0.1f);
            if (!auth.IsSessionLogin && !await LogIn())
            {
                Say("The server can't be reached.", 0);
                return;
            }

            Say("Looking for the lobby", 0.6f);
            lobby.Start(HttpSessionValidator.SessionToken);
            await game.WaitForLobbyClientLogin(leaving.Token);
            while (!PingChecker.Instance.Initialized)
                await Stage.NextFrame();

            Say("Looking for an opponent", 0.8f);
            var host = await game.RequestMatching(GameMode.pvp_random, leaving.Token);
            Say("Into battle!", 1);
            var entering = await game.StartGameAndWaitForDataInit(host, records.Get<RMUser>().UserId, false);
            if (entering.Success)
                await Stage.Scenes.LoadAsync(OnlineScenes.Battle);
            else
                Say("The battle couldn't begin.", 0);
        }
        catch (OperationCanceledException) when (leaving.IsCancellationRequested)
        {
            // Thought better of it.
        }
        catch (Exception e)
        {
            Log.Exception(e);
            Say("That didn't work. The log says why.", 0);
        }
    }

    private async Task<bool> LogIn()
    {
        var guest = preferences.GetText(GuestId, Guid.NewGuid().ToString("N"));
        preferences.Set(GuestId, guest);
        var login = await auth.LoginGameServer((int)AuthProcessor.EPlatformLoginType.Portal, guest, "");
        if (login.Result != ELoginGameServerResultType.Success)
            return false;

        Say("Fetching the tables", 0.3f);
        await tables.PatchAllTables(ApiServerAddress.GameServerAPI);
        await tables.LoadTableAllAsync();
        game.Initialize(tables);

        Say("Fetching your cards", 0.5f);
        var info = new RequestUserGetInfo(records.Get<RMResponseHash>());
        await info.Request();
        return !info.IsError;
    }

    private void Say(string what, float share)
    {
        step.Text = what;
        progress.Rate = share;
    }
}
