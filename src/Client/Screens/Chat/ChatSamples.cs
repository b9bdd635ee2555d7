namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What members of a clan say, ask for and play.</summary>
internal static class ChatSamples
{
    internal const string Deck = """
        "preset": { "tower": 21001, "tower_lv": 4, "d01": 14015, "d01_lv": 7, "d02": 14004, "d02_lv": 7, "d03": 14040, "d03_lv": 7,
            "d04": 12009, "d04_lv": 9, "d05": 13018, "d05_lv": 8 }
        """;

    [Sample("chat")]
    public static Task Chat(Context services)
    {
        EnterChat(services);
        Write(
            services,
            (1, 5, 2, "", $$"""{ "nick": {{SampleWords.InJson("Tumble")}} }"""),
            (2, 1, 2, "Hello everybody! Who is up for a battle tonight?", "{}"),
            (3, 1, 2, "I have a new deck.", "{}"),
            (4, 1, 1, "On my way", "{}"),
            (5, 9, 3, "", $$"""{ "nick": {{SampleWords.InJson("Wren")}} }"""),
            (6, 30, 4, "", "{}"),
            (7, 19, 3, "", """{ "req_sn": 1, "id_card": 12009, "req_cnt": 20 }"""),
            (8, 21, 2, "Come and hold the road with me!", $$"""{ "req_sn": 2, "game_mode": "inf_clan", {{Deck}} }""")
        );
        return services.Open<ContentsSocialPresenter>(static page => page.Show());
    }

    [Sample("chat_battles")]
    public static Task Battles(Context services)
    {
        EnterChat(services);
        var now = ApiServerTime.GetServerUnixTimestamp();
        var players = $$"""
            "begin_time_u": {{now - 125}}, "end_time_u": {{now}}, "wave": 42, "id_winner": 3,
            "user_p1": { "user": { "id_user": 2, "nick": {{SampleWords.InJson(
                "Tumble"
            )}} }, {{Deck}} }, "user_p2": { "user": { "id_user": 3, "nick": {{SampleWords.InJson("Brösel")}} }, {{Deck}} }
            """;
        Write(
            services,
            (1, 20, 4, "", """{ "req_sn": 3, "season": 1 }"""),
            (2, 21, 2, "Fancy a battle?", """{ "req_sn": 2, "game_mode": "pvp_clan" }"""),
            (3, 24, 2, "", $$"""{ "id_battle": 1, "game_mode": "inf_clan", {{players}} }"""),
            (4, 25, 2, "", $$"""{ "id_battle": 2, "game_mode": "pvp_clan", {{players}} }""")
        );
        return services.Open<ContentsSocialPresenter>(static page => page.Show());
    }

    [Sample("chat_menu")]
    public static Task Menu(Context services)
    {
        EnterChat(services);
        var middle = services.CreateNow<UIRoot>().RootUITransform!;
        return services.CreateNow<TooltipManager>().Show<TooltipClanChatMenuPresenter>(middle.Object.Area, EAnchorEdge.Top);
    }

    [Sample("chat_ask_card")]
    public static Task AskCard(Context services)
    {
        EnterChat(services);
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                VornJsonMapper.ToObject(
                    $$"""
                    {
                        "season_schedule": { "season": 3, "next_dateline": {{ApiServerTime.GetServerUnixTimestamp() + 1_000_000}} },
                        "season": { "p|3": { "crown": 1200, "id_band": 5 } }, "preset": {}, "rune": {},
                        "card": {
                            "p|11001": { "id_card": 11001, "lv": 4, "cnt": 12 }, "p|11003": { "id_card": 11003, "lv": 5, "cnt": 2 },
                            "p|11007": { "id_card": 11007, "lv": 7, "cnt": 90 }, "p|12009": { "id_card": 12009, "lv": 6, "cnt": 40 },
                            "p|12012": { "id_card": 12012, "lv": 3, "cnt": 1 }, "p|13018": { "id_card": 13018, "lv": 7, "cnt": 3 },
                            "p|21001": { "id_card": 21001, "lv": 2, "cnt": 2 }
                        }
                    }
                    """
                )
            );
        return services.Open<WindowClanRequestCardPresenter>(static w => w.Show());
    }

    [Sample("battle_invite")]
    public static Task Invite(Context services) =>
        services.Open<WindowBattleMessageConfirmPresenter>(static w =>
            w.Show("request_coop_pve", new Answer<WindowBattleMessageConfirmPresenter.Result>())
        );

    internal static void EnterChat(Context services)
    {
        ClanSamples.MakeUpClan(services);
        if (GameStandIns.Lacks<IClanMessageModel>(services))
        {
            services.RegisterInstance<IChatSocketConnection>(new Line());
            services.RegisterInstance<IChatRoomEventObservable>(new Room());
            services.RegisterInstance<INavigationOutGameModel>(new NavigationOutGameModel(ENavigationType.Social));
            services.RegisterInstance<IClanMessageModel>(new Board(services.CreateNow<ServerResponseMap>().Get<RMClanMessageList>()));
            Service.Register(
                services,
                [
                    Service.Of<ChatRoomModel>(typeof(IChatRoomModel)),
                    Service.Now<ClanRequestModel>(typeof(IClanRequestModel)),
                    Service.Of<ClanBattleRequestReadyModel>(typeof(IClanBattleRequestReadyModel)),
                    Service.Of<UserInfo>(typeof(IUserInfo)),
                    Service.Of<SeasonScheduleModel>(typeof(ISeasonModel)),
                    Service.Of<PresetModel>(typeof(IPresetModel), typeof(ICardDeckQuery)),
                    Service.Now<ClanChatRequestBindModel>(),
                ]
            );
        }
    }

    /// <param name="lines">Id, type, writer, text, and what it is about.</param>
    private static void Write(Context services, params (int Id, int Type, int User, string Text, string Meta)[] lines)
    {
        var now = ApiServerTime.GetServerUnixTimestamp();
        var messages = new JsonData(JsonType.Array);
        foreach (var (id, type, user, text, meta) in lines)
            messages.Add(
                new JsonData
                {
                    ["id_msg"] = id,
                    ["id_clan"] = 7,
                    ["id_user"] = user,
                    ["nick"] = ClanSamples.Names[user],
                    ["id_card"] = ClanSamples.Cards[user],
                    ["msg_type"] = type,
                    ["msg"] = SampleWords.Of(text),
                    ["meta"] = VornJsonMapper.ToObject(meta),
                    ["write_time_u"] = now - 90_000 / id,
                }
            );
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                new JsonData
                {
                    ["list_clan_req"] = VornJsonMapper.ToObject(
                        $$"""
                        { "@load": [
                            { "req_sn": 1, "id_clan": 7, "id_user": 3, "req_type": 19, "id_card": 12009, "req_cnt": 20, "res_cnt": 6,
                                "expire_time_u": {{now + 9000}} },
                            { "req_sn": 2, "id_clan": 7, "id_user": 2, "req_type": 21, "game_mode": "inf_clan", "id_room": 1,
                                "expire_time_u": {{now + 125}} },
                            { "req_sn": 3, "id_clan": 7, "id_user": 4, "req_type": 20, "season": 1, "expire_time_u": {{now + 9000}} }
                        ] }
                        """
                    ),
                    ["list_clan_msg"] = new JsonData { ["@insert"] = messages },
                }
            );
    }

    private sealed class Board : IClanMessageModel
    {
        private readonly RMClanMessageList messages;

        public Board(RMClanMessageList messages)
        {
            this.messages = messages;
            messages.SetCanInsert(static _ => true);
        }

        public IReadOnlyReactiveDictionary<int, ClanMessage> ClanMessages => messages.Container;

        public ReadOnlyReactiveProperty<int> MaxMessageId => messages.MaxId;

        public Observable<Unit> OnClanMessageChanged => messages.OnSyncComplete;

        public Observable<Unit> OnClanMessageLoaded => Observable.Never<Unit>();

        public Task<bool> RequestWriteMessage(string message) => Task.FromResult(true);

        public void RequestWriteMessageEmote(int emoteId) { }
    }

    private sealed class Line : IChatSocketConnection
    {
        public ReadOnlyReactiveProperty<bool> Connected { get; } = new ReactiveProperty<bool>(true);

        public ReadOnlyReactiveProperty<int> ConnectedToClanRoom { get; } = new ReactiveProperty<int>(0);

        public Observable<string> OnNotice => Observable.Never<string>();
    }

    private sealed class Room : IChatRoomEventObservable
    {
        public Observable<ChatRoomUser> OnRoomJoinObservable => Observable.Never<ChatRoomUser>();

        public Observable<ChatRoomUser> OnRoomLeaveObservable => Observable.Never<ChatRoomUser>();

        public Observable<ChatRoomUser> OnRoomDisconnectObservable => Observable.Never<ChatRoomUser>();

        public Observable<ChatRoomUsers> OnUpdateRoomOnlineListObservable => Observable.Never<ChatRoomUsers>();
    }
}
