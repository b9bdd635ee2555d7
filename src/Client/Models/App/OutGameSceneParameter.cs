namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using Vorn.CommonData.Enum;

/// <summary>What a battle's scene leaves for the main screen.</summary>
public sealed class OutGameSceneParameter : ModelBase
{
    /// <summary>The page to open.</summary>
    public ENavigationType NavigationType = ENavigationType.Battle;

    /// <summary>None when no battle was played.</summary>
    public LastBattleResultInfo? LastBattleResult { get; private set; }

    public LastBattleResultInfo GetOrCreateLastBattleResult() => LastBattleResult ??= new LastBattleResultInfo();

    /// <summary>What the last battle has changed, so that the main screen can play it.</summary>
    public sealed class LastBattleResultInfo
    {
        public bool IsWin;
        public GameMode Mode;
        public int Gold;
        public int Gem;

        /// <summary>Below 0 after a loss.</summary>
        public int Crown;
        public int Soul;
        public int RaidToken;
        public bool SeasonChanged;

        /// <summary>The season's pass before the battle.</summary>
        public PrevDorozPassModelSnapshot? PrevDorozPassModelSnapshot;

        /// <summary>0 when the player stays in the same one.</summary>
        public int NewBandId;

        /// <summary>The box's item, and the place that it went to.</summary>
        public int RewardBoxId;
        public int RewardBoxSlot;
        public bool ReceiveBoxUnlockTime;
        public bool ReceiveSupportBox;
        public int ChallengeId;

        /// <summary>A box that is opened at once, and what was in it.</summary>
        public int InstanceBoxId;
        public List<ItemInfo>? InstanceBoxObtainItemList;
    }
}
