namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;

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
    public Task<bool> Generate(GameMode gameMode, int crown) => throw new NotImplementedException();

    public void Generate(bool use, string nick, List<CardInfo> cardInfos, CardInfo towerInfo, int aiTick, int aiActionTick)
    {
        (UseTestData, this.nick, cardList) = (use, nick, cardInfos);
        (towerId, towerLevel, AITick, AIActionTick) = (towerInfo.cardId, towerInfo.cardLevel, aiTick, aiActionTick);
    }
}
