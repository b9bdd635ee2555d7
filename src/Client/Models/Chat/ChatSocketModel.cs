namespace Vorn.Tiel.Model;

using System;
using System.Threading;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <summary>Keeps the line to the chat, on which the server tells at once what others did.</summary>
public sealed partial class ChatSocketModel : ModelBase, IChatSocketConnection, IChatRoomEventObservable
{
    private static readonly TimeSpan RetryBreak = TimeSpan.FromSeconds(5);

    private readonly ServerResponseMap responseMap;
    private readonly ChatLogicEventModel chatLogicEventModel;
    private readonly RMUser user;
    private readonly ReactiveProperty<bool> connected = new();
    private readonly ReactiveProperty<int> connectedToClanRoom = new();
    private readonly Subject<string> onNotice = new();
    private readonly Subject<ChatRoomUser> onRoomJoin = new();
    private readonly Subject<ChatRoomUser> onRoomLeave = new();
    private readonly Subject<ChatRoomUser> onRoomDisconnect = new();
    private readonly Subject<ChatRoomUsers> onUpdateRoomOnlineList = new();
    private ChatLine? line;
    private bool isCutOff;

    public ChatSocketModel(ServerResponseMap responseMap, ChatLogicEventModel chatLogicEventModel)
    {
        (this.responseMap, this.chatLogicEventModel) = (responseMap, chatLogicEventModel);
        user = responseMap.Get<RMUser>();
        var cancellation = new CancellationTokenSource().CancelAndDisposeOnDispose(this);
        user.OnInitComplete.Subscribe(_ => Connect(cancellation.Token).FireAndForget()).AddToModel(this);
        HttpSessionValidator.SessionTokenProperty.Where(static token => token is "").Subscribe(_ => line?.Dispose()).AddToModel(this);
    }

    public ReadOnlyReactiveProperty<bool> Connected => connected;

    public ReadOnlyReactiveProperty<int> ConnectedToClanRoom => connectedToClanRoom;

    public Observable<string> OnNotice => onNotice;

    public Observable<ChatRoomUser> OnRoomJoinObservable => onRoomJoin;

    public Observable<ChatRoomUser> OnRoomLeaveObservable => onRoomLeave;

    public Observable<ChatRoomUser> OnRoomDisconnectObservable => onRoomDisconnect;

    public Observable<ChatRoomUsers> OnUpdateRoomOnlineListObservable => onUpdateRoomOnlineList;

    /// <summary>For developers: the chat can't be reached until this is called again.</summary>
    public void TestToggleConnection()
    {
        isCutOff = !isCutOff;
        line?.Dispose();
    }

    protected override void OnDispose()
    {
        line?.Dispose();
        Disposable
            .Combine(connected, connectedToClanRoom, onNotice, onRoomJoin, onRoomLeave, onRoomDisconnect, onUpdateRoomOnlineList)
            .Dispose();
    }

    /// <summary>The server may have moved when the line is lost, so it is asked anew each time.</summary>
    private async Task Connect(CancellationToken token)
    {
        while (this.MayAsk())
        {
            var address = await RequestAddress();
            token.ThrowIfCancellationRequested();
            if (address != null && !isCutOff)
                await Run(address, token);
            await Task.Delay(RetryBreak, Stage.Current.TimeProvider, token);
        }
    }

    /// <returns>None when the server doesn't tell.</returns>
    private static async Task<string?> RequestAddress()
    {
        var request = new RequestChatInfoAddr();
        if (!await request.RequestDone())
        {
            Log.Error("-76116|ChatSocketModel - RequestChatInfoAddr failed");
            return null;
        }

        var data = request.Data;
        if (data?.GetValue("url") is not { } url || data.GetValue("sio_namespace") is not { } place)
        {
            Log.Error($"-76117|ChatSocketModel - invalid response {data?.ToJson()}");
            return null;
        }

        if (url.IsString && place.IsString)
            return url.GetString() + place.GetString();

        Log.Error($"-76118|ChatSocketModel - invalid response {data.ToJson()}");
        return null;
    }

    private async Task Run(string address, CancellationToken token)
    {
        try
        {
            line = new ChatLine(address);
            line.Connected += LogIn;
            line.Disconnected += Forget;
            line.Received += Receive;
            await line.Run(token);
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            Log.Warning($"The chat can't be reached: {e.Message}");
        }

        token.ThrowIfCancellationRequested();
        line?.Dispose();
        line = null;
        Forget();
    }

    private void LogIn() =>
        line?.Send(
            "c_net_event",
            "login",
            new JsonData
            {
                ["session_token"] = HttpSessionValidator.SessionToken ?? "",
                ["init_room"] = ChatRoomUtility.GetClanRoomName(user.ClanId.CurrentValue),
            },
            isSecret: true
        );

    private void Forget() => (connected.Value, connectedToClanRoom.Value) = (false, 0);
}
