namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="IProfilePresenterModel"/>
/// <remarks>It keeps copies: the next profile comes into the same record.</remarks>
public sealed class ProfilePresenterModel : IProfilePresenterModel
{
    /// <param name="nick">Stands in for the name in the record.</param>
    public ProfilePresenterModel(RMProfile profile, TableFacade tableFacade, string? nick = null)
    {
        UserInfo = new ProfileUserInfo(profile.User, nick);
        Season = new ProfileSeason(profile.Season, tableFacade);
        CardPreset = new ProfileDeck(profile.Preset, tableFacade);
        MasteryPreset = new ProfileMastery(tableFacade, [.. profile.Preset.Masteries.GetMasteryPoints()]);
        Record = new ProfileUserRecord(profile.Record);
        Clan = new ProfileClan(profile.Clan.Data.Crown.Value);
        Rune = new ProfileRune(profile.Preset.Runes, tableFacade);
    }

    public IProfileUserInfo UserInfo { get; }

    public IProfileSeason Season { get; }

    public ICardPresetInfo CardPreset { get; }

    public IMasteryPresetInfo MasteryPreset { get; }

    public IProfileUserRecord Record { get; }

    public IProfileClan Clan { get; }

    public IProfileRune Rune { get; }

    private sealed class ProfileUserInfo(RMUser user, string? nick) : IProfileUserInfo
    {
        public int UserId { get; } = user.UserIdObservable.CurrentValue;

        public string UserPublicId { get; } = user.UserPublicId ?? "";

        public string Nick { get; } = nick ?? user.Nick.Value ?? "";

        public int Level { get; } = user.Level.Value;

        public int ClanId { get; } = user.ClanId.Value;

        public string ClanName { get; } = user.ClanName.CurrentValue ?? "";

        public int ClanMark { get; } = user.ClanMark.CurrentValue;

        public int ClanLevel { get; } = user.ClanLevel.Value;

        public int FavoriteCardId { get; } = user.FavoriteCardId.Value;
    }

    private sealed class ProfileSeason(RMSeason.SeasonSchema season, TableFacade tableFacade) : IProfileSeason
    {
        public int BandId { get; } = season.BandId;

        public int Arena { get; } = tableFacade.GetTable<TableBand>().GetValue(season.BandId, false)?.arena ?? 0;

        public int Crown { get; } = season.Crown;

        public int HighestCrown { get; } = season.CrownHighest;

        public int PrevSeasonCrown { get; } = season.PrevCrown;

        public int PrevSeasonCrownHighest { get; } = season.PrevCrownHighest;

        public int PrevSeasonRank { get; } = season.LastRank;

        public int BestSeasonCrown { get; } = season.BestSeasonCrown;

        public int BestSeasonCrownHighest { get; } = season.BestSeasonCrownHighest;

        public int BestSeasonRank { get; } = season.BestSeasonRank;

        public bool Pass { get; } = season.Pass;
    }

    private sealed class ProfileDeck(BattlePresetInfo preset, TableFacade tableFacade) : ICardPresetInfo
    {
        public CardInfo? TowerCardInfo { get; } = preset.Tower > 0 ? preset.GetTowerCardInfo(tableFacade) : null;

        public IReadOnlyList<CardInfo> UnitCardInfos { get; } = [.. preset.GetUnitCardInfos(tableFacade).Where(static card => card.Id > 0)];
    }

    private sealed class ProfileUserRecord(RMProfile.UserRecord record) : IProfileUserRecord
    {
        public int PlayPvPCount { get; } = record.PlayPvPCount;

        public int PvPWinCount { get; } = record.PvPWinCount;

        public int PlayCoopCount { get; } = record.PlayCoopCount;

        public int BestNormalCoopWave { get; } = record.BestNormalCoopWave;

        public int BestHardCoopWave { get; } = record.BestHardCoopWave;

        public int ClanDonatePoint { get; } = record.ClanDonatePoint;

        public int FarmingCard { get; } = record.FarmingCard;

        public int CollectCardCount { get; } = record.CollectCardCount;

        public int CrystalCrown { get; } = record.CrystalCrown;
    }

    private sealed record ProfileClan(int Crown) : IProfileClan;

    private sealed class ProfileRune : IProfileRune
    {
        private readonly RMPreset.RuneSchema runes = new();
        private readonly TableFacade tableFacade;

        public ProfileRune(RMPreset.RuneSchema runes, TableFacade tableFacade)
        {
            this.tableFacade = tableFacade;
            this.runes.CopyFrom(runes);
        }

        public IEnumerable<IRuneModel> GetRuneModels(int cardId) => runes.GetRuneModels(cardId, tableFacade);
    }
}

/// <summary>The masteries of another player's deck that have points.</summary>
public sealed class ProfileMastery : IMasteryPresetInfo
{
    private readonly PresetModel.MasteryInfo masteries;

    /// <param name="points">Of each mastery, from the first one on.</param>
    public ProfileMastery(TableFacade tableFacade, IReadOnlyList<int> points)
    {
        masteries = new PresetModel.MasteryInfo(tableFacade, new DirtyFlag());
        foreach (var (index, point) in points.Index())
            if (point > 0)
                masteries.UpdateMasteryPoint(index, point);
    }

    public IReadOnlyList<IMastery> GetMasteries() => [.. masteries.GetMasteries().Where(static mastery => mastery.Point.CurrentValue > 0)];
}
