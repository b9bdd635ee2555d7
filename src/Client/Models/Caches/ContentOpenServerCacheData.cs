namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

public enum EInfDifficulty
{
    Normal = 0,
    Hard = 1,
}

/// <summary>Remembers which parts of the game the player has met, so that each is announced once.</summary>
public sealed class ContentOpenServerCacheData() : ServerCacheData<ContentOpenServerCacheData.Data>(EServerCacheType.ContentOpen)
{
    private const string Challenge = "confirmChallengeContentOpen";
    private const string InfHard = "confirmInfHardContentOpen";
    private const string Difficulty = "selectInfDifficulty";
    private const string SeasonQuest = "confirmSeasonQuestContentOpen";
    private const string CrystalCrown = "confirmCrystalCrownOpen";
    private const string LevelPass = "confirmLevelPassV2";
    private const string LeaguePass = "confirmLeaguePass";
    private const string LoginPass1 = "confirmLoginPass";
    private const string LoginPass2 = "confirmLoginPass2";
    private const string Training = "confirmTraining";
    private const string RaceTrack = "confirmRaceTrack";

    public ReadOnlyReactiveProperty<bool> ConfirmChallengeContentOpen => InnerData.Flags[Challenge];

    public ReadOnlyReactiveProperty<bool> ConfirmInfHardContentOpen => InnerData.Flags[InfHard];

    public ReadOnlyReactiveProperty<EInfDifficulty> SelectInfDifficulty => InnerData.SelectInfDifficulty;

    public ReadOnlyReactiveProperty<bool> ConfirmSeasonQuestPassContentOpen => InnerData.Flags[SeasonQuest];

    public ReadOnlyReactiveProperty<bool> ConfirmCrystalCrownContentOpen => InnerData.Flags[CrystalCrown];

    public ReadOnlyReactiveProperty<bool> ConfirmLevelPassContentOpen => InnerData.Flags[LevelPass];

    public ReadOnlyReactiveProperty<bool> ConfirmLeaguePassContentOpen => InnerData.Flags[LeaguePass];

    public ReadOnlyReactiveProperty<bool> ConfirmLoginPass1ContentOpen => InnerData.Flags[LoginPass1];

    public ReadOnlyReactiveProperty<bool> ConfirmLoginPass2ContentOpen => InnerData.Flags[LoginPass2];

    public ReadOnlyReactiveProperty<bool> ConfirmTrainingContentOpen => InnerData.Flags[Training];

    public ReadOnlyReactiveProperty<bool> ConfirmRaceTrackContentOpen => InnerData.Flags[RaceTrack];

    /// <summary>The challenges.</summary>
    public void Set(bool confirm) => Set(InnerData.Flags[Challenge], confirm);

    public void SetInfHardContentConfirm(bool confirm) => Set(InnerData.Flags[InfHard], confirm);

    public void SetInfDifficulty(EInfDifficulty difficulty) => Set(InnerData.SelectInfDifficulty, difficulty);

    public void SetSeasonQuestContentConfirm(bool confirm) => Set(InnerData.Flags[SeasonQuest], confirm);

    public void SetCrystalCrownContentConfirm(bool confirm) => Set(InnerData.Flags[CrystalCrown], confirm);

    public void SetLevelPassContentConfirm(bool confirm) => Set(InnerData.Flags[LevelPass], confirm);

    public void SetLeaguePassContentConfirm(bool confirm) => Set(InnerData.Flags[LeaguePass], confirm);

    public void SetLoginPass1ContentConfirm(bool confirm) => Set(InnerData.Flags[LoginPass1], confirm);

    public void SetLoginPass2ContentConfirm(bool confirm) => Set(InnerData.Flags[LoginPass2], confirm);

    public void SetTrainingContentConfirm(bool confirm) => Set(InnerData.Flags[Training], confirm);

    public void SetRaceTrackContentConfirm(bool confirm) => Set(InnerData.Flags[RaceTrack], confirm);

    public void Clear()
    {
        foreach (var flag in InnerData.Flags.Values)
            Set(flag, false);
        SetInfDifficulty(EInfDifficulty.Normal);
    }

    public sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        /// <summary>By their names in the file.</summary>
        public Dictionary<string, ReactiveProperty<bool>> Flags { get; } =
            new()
            {
                [Challenge] = new(),
                [InfHard] = new(),
                [SeasonQuest] = new(),
                [CrystalCrown] = new(),
                [LevelPass] = new(),
                [LeaguePass] = new(),
                [LoginPass1] = new(),
                [LoginPass2] = new(),
                [Training] = new(),
                [RaceTrack] = new(),
            };

        public ReactiveProperty<EInfDifficulty> SelectInfDifficulty { get; } = new();

        public void UpdateFromJson(JsonData? json)
        {
            if (json is not { IsObject: true })
                return;

            foreach (var (key, flag) in Flags)
                json.TryGetNumericBool(key, flag);
            json.TryGetEnum(Difficulty, SelectInfDifficulty);
        }

        public JsonData ToJsonData()
        {
            var json = new JsonData();
            foreach (var (key, flag) in Flags)
            {
                json[key] = flag.Value ? 1 : 0;
                if (key == InfHard)
                    json[Difficulty] = (int)SelectInfDifficulty.Value;
            }

            return json;
        }
    }
}
