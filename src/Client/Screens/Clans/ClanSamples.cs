namespace Vorn.Tiel.UI.Samples;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Clans, and what can be done with them.</summary>
internal static class ClanSamples
{
    private static readonly string[] Nicks =
    [
        "Mirabel",
        "소나기",
        "Tumble",
        "Brösel",
        "Pip",
        "Мята",
        "Maple",
        "みかん",
        "Juno",
        "Otto",
        "Wren",
        "Fennel",
    ];

    internal static readonly int[] Cards = [12009, 13018, 14014, 14040, 11001, 15003];

    internal static string[] Names => Array.ConvertAll(Nicks, SampleWords.Of);

    [Sample("clan")]
    public static async Task Own(Context services)
    {
        await EnterClan(services);
        await services.Open<WindowClanInfoPresenter>(w => w.Show(services.CreateNow<IUserClanModel>().GetCachedEgoClanInfo()));
    }

    [Sample("clan_other")]
    public static Task Other(Context services)
    {
        AddModels(services);
        var clan = new ClanInfo();
        clan.UpdateFromJson(MakeClan(9, SampleWords.Of("Paper Lanterns"), EClanJoinMethod.ConfirmedOnly));
        var members = new ReactiveDictionary<int, ClanMemberInfo>();
        foreach (var i in Enumerable.Range(0, 4))
        {
            var member = new ClanMemberInfo();
            member.UpdateFromJson(MakeMember(i));
            members[member.UserId] = member;
        }

        return services.Open<WindowClanInfoPresenter>(w => w.Show(new ClanInfoAndMember(clan, members)));
    }

    [Sample("clan_applicants")]
    public static async Task Applicants(Context services)
    {
        await EnterClan(services);
        await services.Open<WindowClanManageApplicantPresenter>(static w => w.Show());
    }

    [Sample("clan_config")]
    public static async Task Config(Context services)
    {
        await EnterClan(services);
        await services.Open<WindowClanConfigPresenter>(static w => w.Show(new Answer<ConfigClanInfo?>(), 0));
    }

    [Sample("clan_marks")]
    public static Task Marks(Context services) => services.Open<WindowClanMarkSelectPresenter>(static w => w.Show(static _ => { }));

    [Sample("clan_mail")]
    public static Task Mail(Context services)
    {
        AddModels(services);
        var lastTime = new ReactiveProperty<int>(ApiServerTime.GetServerUnixTimestamp() - 100);
        return services.Open<WindowClanSendMailPresenter>(w => w.Show(lastTime, new Answer<SendMailInfo?>()));
    }

    /// <summary>Makes up a clan of twelve and the player its leader.</summary>
    internal static void MakeUpClan(Context services)
    {
        AddModels(services);
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                new JsonData
                {
                    ["user"] = new JsonData
                    {
                        ["id_user"] = 1,
                        ["id_clan"] = 7,
                        ["clan_name"] = SampleWords.Clan,
                        ["clan_mark"] = 12,
                    },
                    ["clan"] = MakeClan(7, SampleWords.Clan, EClanJoinMethod.ConfirmedOnly),
                    ["list_clan_member"] = MakeMembers(12),
                    ["list_clan_standby_member"] = MakeMembers(3),
                }
            );
    }

    /// <summary>The game's server knows only its own clans.</summary>
    private static async Task EnterClan(Context services)
    {
        if (string.IsNullOrEmpty(HttpSessionValidator.SessionTokenProperty.CurrentValue))
        {
            MakeUpClan(services);
            return;
        }

        var own = services.CreateNow<IUserClanModel>();
        foreach (var clan in await services.CreateNow<IClanRecommendModel>().GetRecommendClan() ?? [])
            if (own.ClanId.CurrentValue == 0)
                await own.RequestJoin(clan.ClanId.Value, "");
    }

    internal static void AddModels(Context services)
    {
        if (!GameStandIns.Lacks<ServerResponseMap>(services))
            return;

        services.RegisterInstance(new ServerResponseMap(new RecordCache("nowhere", "0123456789abcdef")));
        Service.Register(
            services,
            [
                Service.Of<TimeModel>(typeof(ITimeModel)),
                Service.Of<UserClanModel>(typeof(IUserClanModel)),
                Service.Of<UserClanActionAuthorityModel>(typeof(IUserClanActionAuthority)),
                Service.Of<UserClanActionProcessor>(typeof(IUserClanAction)),
                Service.Of<ClanStandbyMemberModel>(typeof(IClanStandbyMember)),
            ]
        );
    }

    private static JsonData MakeClan(int id, string name, EClanJoinMethod method) =>
        new()
        {
            ["id_clan"] = id,
            ["tag"] = "00A4Q9",
            ["clan_name"] = name,
            ["clan_mark"] = id + 5,
            ["clan_banner"] = SampleWords.Of("We play every evening. Be kind, and give what you can spare."),
            ["clan_country"] = "KR",
            ["join_method"] = (int)method,
            ["join_limit"] = 400,
            ["crown"] = 48120,
            ["trophy"] = 312,
            ["member_cnt"] = 12,
            ["standby_member_cnt"] = 3,
            ["donate_pt"] = 1904,
            ["score"] = 9310,
        };

    private static JsonData MakeMembers(int count)
    {
        var members = new JsonData(JsonType.Array);
        for (var i = 0; i < count; i++)
            members.Add(MakeMember(i));
        return new JsonData { ["@load"] = members };
    }

    private static JsonData MakeMember(int i) =>
        new()
        {
            ["id_user"] = i + 1,
            ["id_clan"] = 7,
            ["nick"] = Names[i],
            ["id_card"] = Cards[i % Cards.Length],
            ["member_grade"] =
                i == 0 ? 1
                : i < 3 ? 2
                : i < 5 ? 3
                : 4,
            ["crown"] = 6240 - i * i * 55,
            ["id_band"] = 20 - i,
            ["donate_pt"] = 300 - i * 20,
            ["score"] = i % 5 * 210,
            ["login_time_u"] = ApiServerTime.GetServerUnixTimestamp() - i * i * 7000,
            ["clan_register_time_u"] = ApiServerTime.GetServerUnixTimestamp() - 4000 * (i + 1),
        };
}
