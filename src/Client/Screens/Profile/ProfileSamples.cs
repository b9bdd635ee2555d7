namespace Vorn.Tiel.UI.Samples;

using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Who players are, and what they have done. Some windows need the game around them: "game/battle_log", "game/new_name".</summary>
internal static class ProfileSamples
{
    private static string Champion =>
        $$"""
            {
                "user": {
                    "id_user": 77, "id_user_public": "K4Q9", "nick": {{SampleWords.InJson("Mirabel")}}, "level": 24, "id_card": 14040,
                    "id_clan": 3, "clan_name": {{SampleWords.InJson("Night Owls")}}, "clan_mark": 4, "clan_level": 2
                },
                "season": {
                    "crown": 4812, "id_band": 16, "crown_highest": 4990, "prev_crown_highest": 4700, "best_season_crown_highest": 5210, "pass": 1
                },
                "preset": {
                    "tower": 21001, "tower_lv": 5, "d01": 14040, "d01_lv": 10, "d02": 12009, "d02_lv": 9, "d03": 13018, "d03_lv": 11,
                    "d04": 14014, "d04_lv": 8, "d05": 11004, "d05_lv": 12, "m01": 3, "m04": 2
                },
                "user_record": {
                    "pvp_play": 812, "pvp_win": 455, "inf_play": 90, "inf_wave": 84, "inf_hard_wave": 31, "clan_donate_pt": 1240, "card_cnt": 96,
                    "crystal_crown": 3
                },
                "clan": { "crown": 48120 }
            }
            """;

    /// <summary>Somebody who has come far; in the game, the player of this device.</summary>
    [Sample("profile")]
    public static Task Profile(Context services)
    {
        if (!GameStandIns.Lacks<IUserInfo>(services))
            return services.Open<WindowProfilePresenter>(window => window.Show(services.CreateNow<IUserInfo>().UserId));

        SamplePlayer.Enter(
            services,
            $$"""{ "user": { "id_user": 1 }, "card": {}, "preset": {}, "rune": {}, "profile": {{Champion}} }""",
            Service.Of<TimeModel>(typeof(ITimeModel)),
            Service.Of<UserInfo>(typeof(IUserInfo), typeof(IUserExpInfo)),
            Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel)),
            Service.Of<PresetModel>(typeof(IPresetModel), typeof(ICardDeckQuery)),
            Service.Of<UserClanModel>(typeof(IUserClanModel)),
            Service.Of<UserClanActionAuthorityModel>(typeof(IUserClanActionAuthority)),
            Service.Of<UserClanActionProcessor>(typeof(IUserClanAction)),
            Service.Of<ClanInfoModel>(typeof(IClanInfoModel)),
            Service.Of<KnownProfile>(typeof(IProfileRequester))
        );
        return services.Open<WindowProfilePresenter>(static window => window.Show(77));
    }

    [Sample("battle_log", OnlyInGame = true)]
    public static async Task BattleLog(Context services)
    {
        var user = services.CreateNow<IUserInfo>();
        var now = ApiServerTime.GetServerUnixTimestamp();
        string[] battles =
        [
            Battle("pvp_random", 24, user.UserId, 28, 600, ""),
            Battle("pvp_random", 31, 77, -21, 7_000, ""),
            Battle("inf_random", 46, 0, 0, 9_000, ""),
            Battle("raid_random_01", 1, 0, 0, 90_000, "\"raid_phase\": 3"),
            Battle("push_random", 1, user.UserId, 0, 200_000, "\"push_pos\": 3100000"),
            Battle("racetrack_random", 1, 0, 0, 300_000, "\"racetrack_score\": 1840"),
        ];
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                VornJsonMapper.ToObject(
                    $$"""{ "battle": { {{string.Join(", ", battles.Select((json, i) => $"\"p|{100 - i}\": {json}"))}} } }"""
                )
            );
        await services.Open<WindowBattleLogPresenter>(static window => window.Show());

        string Battle(string mode, int wave, int winner, int crowns, int secondsAgo, string meta) =>
            $$"""
                {
                    "game_mode": "{{mode}}", "id_p1": 77, "id_p2": {{user.UserId}}, "wave": {{wave}}, "id_winner": {{winner}},
                    "crown_diff_p2": {{crowns}}, "end_time_u": {{now - secondsAgo}}, "meta": { {{meta}} },
                    "snapshot_p1": {{Champion}}, "snapshot_p2": {{Champion.Replace("77", $"{user.UserId}").Replace("Mirabel", "Tumble")}}
                }
                """;
    }

    [Sample("first_name", OnlyInGame = true)]
    public static Task FirstName(Context services) => services.Open<WindowTutorialInputNickPresenter>(static window => window.Show());

    [Sample("new_name", OnlyInGame = true)]
    public static Task NewName(Context services) =>
        services.Open<WindowChangeNickPresenter>(static window => window.Show(new Answer<bool>()));

    [Sample("new_name_check", OnlyInGame = true)]
    public static Task NewNameCheck(Context services) =>
        services.Open<WindowChangeNicknameCheckPresenter>(static window =>
            window.Show(TextSetter.FromFormat("user_nick_change_confirm", SampleWords.Of("Mirabel")), 500, new Answer<ESystemPopupResult>())
        );

    [Sample("character_dialog")]
    public static Task CharacterDialog(Context services) =>
        services.Open<ClipCharacterDialogPresenter>(static clip => clip.Show([101, 102, 103]));

    private sealed class KnownProfile(ServerResponseMap records, TableFacade tables) : IProfileRequester
    {
        public Task<IProfilePresenterModel?> Request(int userId) =>
            Task.FromResult<IProfilePresenterModel?>(new ProfilePresenterModel(records.Get<RMProfile>(), tables));
    }
}
