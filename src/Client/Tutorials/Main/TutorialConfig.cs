namespace Vorn.Tiel.Tutorials;

using System.Collections.Generic;
using Vorn.Tiel.Model;

/// <summary>The battles of the first lessons: who plays against the player, and what the lessons place on the boards and the roads.</summary>
public sealed class TutorialConfig
{
    /// <summary>The opponent's units.</summary>
    public List<BotCard> BotCardInfos { get; init; } = [];

    public BotCard BotTowerCardInfo { get; init; } = new();

    public List<BotProperties> BotPropertieses { get; init; } = [];

    /// <summary>Four cards of the opponent's deck.</summary>
    public List<int> FirstBattleBotSummonIds { get; init; } = [];

    /// <summary>Four cards of a new player's deck. The last two are merged.</summary>
    public List<int> FistBattleUserSummonIds { get; init; } = [];

    public int FirstBattleWaveSet { get; init; } = 902;

    public int FirstBattleStartMobId { get; init; } = 9001;

    public int FirstBattleBigMobId { get; init; } = 9002;

    /// <param name="battleIndex">0 for the first battle, 1 and 4 for those after it.</param>
    public BotProperties? GetBotProperties(int battleIndex) => BotPropertieses.Find(bot => bot.BattleIndex == battleIndex);

    public sealed class BotCard
    {
        public int CardId { get; init; }

        public int CardLevel { get; init; } = 1;

        public NpcPlayerData.CardInfo ToCardInfo() => new(CardId, CardLevel);
    }

    /// <summary>How well the opponent of one battle plays.</summary>
    public sealed class BotProperties
    {
        public int BattleIndex { get; init; }

        public string BotNickSid { get; init; } = "";

        /// <summary>The card of the deck that stands for it; 0 for the first one.</summary>
        public int BotFaceCardId { get; init; }

        /// <summary>Ticks that it waits when there is nothing to do.</summary>
        public int BotAITick { get; init; } = 2000;

        /// <summary>Ticks that it waits after a deed.</summary>
        public int BotAIActionTick { get; init; } = 500;

        /// <summary>After so many seconds, again and again, it loses a part of its mana.</summary>
        public int BotDecreaseManaIntervalSec { get; init; } = 3;

        public float BotDecreaseManaRate { get; init; } = 0.25f;
    }
}
