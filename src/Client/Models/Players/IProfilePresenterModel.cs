namespace Vorn.Tiel.Model;

using System.Collections.Generic;

/// <summary>What everybody may know of a player, as it was when asked.</summary>
public interface IProfilePresenterModel
{
    IProfileUserInfo UserInfo { get; }
    IProfileSeason Season { get; }
    ICardPresetInfo CardPreset { get; }
    IMasteryPresetInfo MasteryPreset { get; }
    IProfileUserRecord Record { get; }
    IProfileClan Clan { get; }
    IProfileRune Rune { get; }
}

public interface IProfileUserInfo
{
    int UserId { get; }
    string UserPublicId { get; }
    string Nick { get; }
    int Level { get; }
    int ClanId { get; }
    string ClanName { get; }
    int ClanMark { get; }
    int ClanLevel { get; }
    int FavoriteCardId { get; }
}

public interface IProfileSeason
{
    int BandId { get; }

    /// <summary>Of the band; 0 without one.</summary>
    int Arena { get; }
    int Crown { get; }
    int HighestCrown { get; }
    int PrevSeasonCrown { get; }
    int PrevSeasonCrownHighest { get; }
    int PrevSeasonRank { get; }
    int BestSeasonCrown { get; }
    int BestSeasonCrownHighest { get; }
    int BestSeasonRank { get; }

    /// <summary>Whether the player has this season's pass.</summary>
    bool Pass { get; }
}

public interface IProfileUserRecord
{
    int PlayPvPCount { get; }
    int PvPWinCount { get; }
    int PlayCoopCount { get; }
    int BestNormalCoopWave { get; }
    int BestHardCoopWave { get; }
    int ClanDonatePoint { get; }
    int FarmingCard { get; }
    int CollectCardCount { get; }
    int CrystalCrown { get; }
}

public interface IProfileClan
{
    int Crown { get; }
}

public interface IProfileRune
{
    IEnumerable<IRuneModel> GetRuneModels(int cardId);
}
