namespace Vorn.Tiel.Model;

using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>Remembers what the player wants to be called back for.</summary>
public sealed class GameOptionServerCacheData() : ServerCacheData<GameOptionServerCacheData.Data>(EServerCacheType.GameOption)
{
    public ReadOnlyReactiveProperty<bool> GamePushEnable => InnerData.All;

    public ReadOnlyReactiveProperty<bool> GameSeasonPushEnable => InnerData.Season;

    public ReadOnlyReactiveProperty<bool> GameChallengePushEnable => InnerData.Challenge;

    public ReadOnlyReactiveProperty<bool> GameGiftPushEnable => InnerData.Gift;

    public ReadOnlyReactiveProperty<bool> GameVictoryBoxPushEnable => InnerData.VictoryBox;

    public void SetGamePushOption(
        bool gamePushEnable,
        bool gameSeasonPushEnable,
        bool gameChallengePushEnable,
        bool gameGiftPushEnable,
        bool gameVictoryBoxPushEnable
    )
    {
        var wanted = (gamePushEnable, gameSeasonPushEnable, gameChallengePushEnable, gameGiftPushEnable, gameVictoryBoxPushEnable);
        if (InnerData.Values == wanted)
            return;

        InnerData.Values = wanted;
        Save();
    }

    public sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        public ReactiveProperty<bool> All { get; } = new(true);

        public ReactiveProperty<bool> Season { get; } = new(true);

        public ReactiveProperty<bool> Challenge { get; } = new(true);

        public ReactiveProperty<bool> Gift { get; } = new(true);

        public ReactiveProperty<bool> VictoryBox { get; } = new(true);

        public (bool All, bool Season, bool Challenge, bool Gift, bool VictoryBox) Values
        {
            get => (All.Value, Season.Value, Challenge.Value, Gift.Value, VictoryBox.Value);
            set => (All.Value, Season.Value, Challenge.Value, Gift.Value, VictoryBox.Value) = value;
        }

        public void UpdateFromJson(JsonData? json)
        {
            if (json is not { IsObject: true })
                return;

            json.TryGetNumericBool("gamePushEnable", All);
            json.TryGetNumericBool("gameSeasonPushEnable", Season);
            json.TryGetNumericBool("gameChallengePushEnable", Challenge);
            json.TryGetNumericBool("gameGiftPushEnable", Gift);
            json.TryGetNumericBool("gameVictoryBoxPushEnable", VictoryBox);
        }

        public JsonData ToJsonData() =>
            new()
            {
                ["gamePushEnable"] = All.Value ? 1 : 0,
                ["gameSeasonPushEnable"] = Season.Value ? 1 : 0,
                ["gameChallengePushEnable"] = Challenge.Value ? 1 : 0,
                ["gameGiftPushEnable"] = Gift.Value ? 1 : 0,
                ["gameVictoryBoxPushEnable"] = VictoryBox.Value ? 1 : 0,
            };
    }
}
