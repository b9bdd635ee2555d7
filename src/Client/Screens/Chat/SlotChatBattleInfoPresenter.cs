namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A battle among members: who plays, with which decks, and how it ended.</summary>
public sealed class SlotChatBattleInfoPresenter : Presenter<ClanMessage>
{
    /// <summary>Whoever hasn't told the end by then never will.</summary>
    private const int MostSeconds = 3 * TimeUtility.kDay;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    [Part]
    private readonly TextSetter stateText = null!;

    [Part]
    private readonly TextSetter waveText = null!;

    [Part]
    private readonly SceneObject pvpIconRoot = null!;

    [Part]
    private readonly SceneObject infIconRoot = null!;

    [Part]
    private readonly SceneObject raceTrackIconRoot = null!;

    [Part]
    private readonly Side[] sides = [];

    protected override void OnSetup(ClanMessage message)
    {
        if (message.ClanChatBattleMetaInfo is not { } battle)
            return;

        var mode = GameModeExtension.ToEnum(battle.GameMode);
        var isOver = message.MessageType == EClanMessageType.BattleEnd;
        titleText.SetText(tableFacade.GetGameModeSid(mode));
        pvpIconRoot.SetActive(mode.HasTag_Pvp());
        infIconRoot.SetActive(mode.HasTag_Inf());
        raceTrackIconRoot.SetActive(mode.HasTag_Racetrack());
        timeText.SetActive(true);
        if (isOver)
            ShowTime(Math.Max(0, battle.EndTime - battle.BeginTime), true);
        else
            timeModel
                .CurServerTimeStampObservable.Select(now => now - battle.BeginTime)
                .Subscribe(seconds =>
                {
                    var isLost = message.Invisible || seconds > MostSeconds; // nobody knows when it ended
                    timeText.SetActive(!isLost);
                    ShowTime(seconds, isLost);
                })
                .DisposeOnHide(this);
        waveText.Set(isOver ? GetResult(battle, mode) : TextSetter.FromRawText(""));

        var winner = isOver && mode.HasTag_Pvp() ? battle.WinnerUserId : 0;
        Show(sides[0], battle.Player1, winner);
        Show(sides[1], battle.Player2, winner);
    }

    private void ShowTime(int seconds, bool isOver)
    {
        timeText.SetText(seconds);
        stateText.SetText(isOver ? "game_mode_finished" : "game_mode_playing");
    }

    private static TextSetter.Setter GetResult(ClanChatBattleMetaInfo battle, GameMode mode) =>
        mode.HasTag_Inf() ? TextSetter.FromFormat("battle_record_result_wave", battle.Wave)
        : mode.HasTag_Racetrack() ? TextSetter.FromFormat("battle_record_result_score", battle.RaceTrackScore)
        : mode.HasTag_Pvp() ? TextSetter.FromFormat("battle_record_info_round", GetRound(mode, battle.Wave))
        : TextSetter.FromRawText("");

    private static int GetRound(GameMode mode, int wave) =>
        GameRuleHelper.WaveToRoundInfo(mode.ToRuleType(), wave, GameRuleHelper.GetWavePerRound(mode)).Round;

    private void Show(Side side, ClanChatBattleMetaInfo.Player? player, int winner)
    {
        side.Root.SetActive(player is not null);
        if (player is null)
            return;

        side.Nick.Set(player.User.Nick ?? "", player.User.PassSeason >= seasonModel.SeasonId.CurrentValue);
        side.WinRoot.SetActive(winner > 0 && winner == player.User.UserId);
        side.Deck.HideOnHide(this).Show(player.Preset);
        side.MasteryButton.BindToOnClick(() => OnClickMastery(player.Preset)).DisposeOnHide(this);
    }

    private async Task OnClickMastery(BattlePresetInfo preset)
    {
        var masteries = new ProfileMastery(tableFacade, [.. preset.Masteries.GetMasteryPoints()]).GetMasteries();
        await rootCanvasPresenterFactory.Open<WindowMasteryInfoPresenter>(window => window.Show(masteries, false));
    }

    /// <summary>One of the two who play.</summary>
    private sealed class Side
    {
        [Part]
        private readonly SceneObject root = null!;

        [Part]
        private readonly NickNameSetter nickNameSetter = null!;

        [Part]
        private readonly SlotBattleDeckPresenter deck = null!;

        [Part]
        private readonly SceneObject winRoot = null!;

        [Part]
        private readonly Button masteryButton = null!;

        public SceneObject Root => root;

        public NickNameSetter Nick => nickNameSetter;

        public SlotBattleDeckPresenter Deck => deck;

        public SceneObject WinRoot => winRoot;

        public Button MasteryButton => masteryButton;
    }
}
