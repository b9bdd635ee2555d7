namespace Vorn.Tiel.ApiServerResponseMap;

using Vorn.CommonData.Json;

public sealed partial class CrownRecordSchema
{
    public CrownRecordSchema() { }

    public CrownRecordSchema(
        int season,
        int crown,
        int userId,
        string? nick,
        int clanId,
        string? clanName,
        int clanMark,
        int clanLevel,
        int cardId,
        bool pass,
        int battleId,
        int updateTimeU
    )
    {
        (this.season, this.crown, this.userId, this.nick) = (season, crown, userId, nick);
        (this.clanId, this.clanName, this.clanMark, this.clanLevel) = (clanId, clanName, clanMark, clanLevel);
        (this.cardId, this.pass, this.battleId, this.updateTimeU) = (cardId, pass, battleId, updateTimeU);
    }

    public JsonData ToJsonData() =>
        new()
        {
            ["season"] = Season,
            ["crown"] = Crown,
            ["id_user"] = UserId,
            ["nick"] = Nick,
            ["id_clan"] = ClanId,
            ["clan_name"] = ClanName,
            ["clan_mark"] = ClanMark,
            ["clan_level"] = ClanLevel,
            ["id_card"] = CardId,
            ["pass"] = Pass ? 1 : 0,
            ["id_battle"] = BattleId,
            ["update_time_u"] = UpdateTimeU,
        };
}
