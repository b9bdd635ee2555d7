namespace Vorn.Tiel.Server;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Api;

/// <content>What battles brought.</content>
internal sealed partial class PlayerApi
{
    /// <summary>Where battles count for something.</summary>
    private RecordView[] Touched =>
        [
            player.ThisSeason,
            player.User,
            player.Coin,
            player.Best,
            player.LastTimestamp,
            player.Quest,
            player.QuestGuide,
            player.SeasonQuest,
            player.Challenges,
            player.Raid,
            player.RaceTrack,
            player.WeeklyCounter,
            player.DailyCounter,
            player.GameTickets,
            player.EventBursts,
            // Another day, season, offer or race may have begun before its end.
            player.SeasonSchedule,
            player.SeasonAttendance,
            player.CrownRecords,
            player.LocalDailyCounter,
            player.ShopDaily,
            player.ShopOffers,
            player.RaceMission,
        ];

    /// <summary>The player has it already; this only tells them.</summary>
    protected override ApiAnswer BattleResult(int idBattle)
    {
        if (player.Notes.Battle.BattleId != idBattle)
            return Refuse(server.IsUncounted(idBattle) ? ApiCode.NotSaved : ApiCode.NoSuchBattle);

        player.Battles[idBattle].Tell();
        foreach (var record in Touched)
            record.Tell();
        answer.Data["diff"] = player.Notes.Battle.Gain.ToJson();
        answer.ExtraData["daily_support_box"] = OfferSupportBox(idBattle) ? 1 : 0;
        answer.ExtraData["no_reward"] = (int)player.Notes.Battle.NoReward;

        if (player.Notes.Battle.Burst is { Exists: true } burst)
            answer.ExtraData["burst_result"] = burst.ToJson();

        // Only the box that was won: the client takes the first that it finds here.
        if (player.Notes.Battle.Box is { Exists: true } box)
            answer.Data["vbox"] = box.ToJson();
        if (player.Notes.Battle.Obtained is not { Count: > 0 } obtained)
            return answer;

        player.Cards.Tell();
        player.Runes.Tell();
        return Receive(obtained);
    }

    protected override ApiAnswer BattleLog(int lastIdBattle)
    {
        foreach (var idBattle in player.Battles.Keys.Where(id => id > lastIdBattle))
            player.Battles[idBattle].Tell();
        return answer;
    }

    /// <summary>An opponent of the player's own strength, for a battle on their device.</summary>
    protected override ApiAnswer Bot(GameMode gameMode, int crown)
    {
        var opponent = Opponents.Create(
            player.ToBattle(gameMode),
            gameMode,
            player.Notes.OpponentLevel,
            server.Content,
            player.Random,
            Opponents.FindMet(player, gameMode)
        );
        var bot = opponent.Describe();

        // The client plays it itself, and knows by this that nobody else will.
        bot.User.UserIdObservable = -opponent.Id;
        answer.ExtraData["bot"] = bot.ToJson();
        return answer;
    }
}
