namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;

/// <summary>An opponent whom the computer plays.</summary>
public sealed class NpcBot : NpcPlayerData
{
    public int userId = -1;
    public int crown;

    /// <summary>Ticks that it waits when there is nothing to do.</summary>
    public int AITick = 2000;

    /// <summary>Ticks that it waits after a deed.</summary>
    public int AIActionTick = 1000;
    public string AIName = "AlphaD";

    /// <summary>Whether it was described here; others come from the server.</summary>
    public bool UseTestData { get; set; }

    public override int UserId => userId;

    public override int Crown => crown;

    /// <summary>Asks the server for an opponent of about this strength.</summary>
    /// <returns>Whether it sent one; without it, everything stays as it was.</returns>
    public async Task<bool> Generate(GameMode gameMode, int crown)
    {
        var request = new RequestBot(gameMode, crown);
        await request.Request();
        if (request.IsError || request.Code < 0 || request.ExtraData is not { } extraData)
        {
            Log.Error($"-76082|failed to get \"RequestBot\" : {request.Code}");
            return false;
        }

        var bot = extraData["bot"]!;
        var user = bot["user"]!;
        var preset = new BattlePresetInfo { TowerLevel = 1 };
        preset.UpdateFromJson(bot["preset"]!);
        (userId, nick, level.Value) = (user.GetInt("id_user"), user.GetString("nick") ?? "", user.GetInt("level"));
        this.crown = crown;
        (towerId, towerLevel) = (preset.Tower, preset.TowerLevel);
        cardList =
        [
            new(preset.D01, preset.D01Level),
            new(preset.D02, preset.D02Level),
            new(preset.D03, preset.D03Level),
            new(preset.D04, preset.D04Level),
            new(preset.D05, preset.D05Level),
        ];
        masteries =
        [
            .. preset
                .Masteries.GetMasteryIdAndPoints()
                .Where(static mastery => mastery.Points > 0)
                .Select(static mastery => new MasteryInfo(mastery.Id, mastery.Points)),
        ];
        return true;
    }

    public void Generate(bool use, string nick, List<CardInfo> cardInfos, CardInfo towerInfo, int aiTick, int aiActionTick)
    {
        (UseTestData, this.nick, cardList) = (use, nick, cardInfos);
        (towerId, towerLevel, AITick, AIActionTick) = (towerInfo.cardId, towerInfo.cardLevel, aiTick, aiActionTick);
    }
}
