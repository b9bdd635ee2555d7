namespace Vorn.Tiel.UI;

using System;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A battle that is over: how it ended, and who played with what. A partner who seems to be a program can be reported.</summary>
public sealed class SlotBattleLogPresenter : Presenter<IBattleLogPresenterModel>
{
    /// <summary>Waves in a round of a battle against each other.</summary>
    private const int WavesInRound = 10;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly ISystemPopup systemPopup = null!;

    [Inject]
    private readonly IAccusationModel accusationModel = null!;

    /// <summary>"win", "lose", "wave", "raid" or "racetrack": what the title's ground says.</summary>
    [Part]
    private readonly StateActivator titleActivator = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    /// <summary>"pvp", "inf", "challenge", "raid", "racetrack", "push" or "undefined".</summary>
    [Part]
    private readonly StateActivator gameModeActivator = null!;

    [Part]
    private readonly TextSetter modeText = null!;

    /// <summary>The picture of a challenge or a raid, which have one of their own.</summary>
    [Part]
    private readonly Image modeIconImage = null!;

    [Part]
    private readonly Label rewardValueText = null!;

    [Part]
    private readonly TextSetterForTime timeText = null!;

    [Part]
    private readonly SlotBattleLogPlayerPresenter playerPresenter1 = null!;

    [Part]
    private readonly SlotBattleLogPlayerPresenter playerPresenter2 = null!;

    [Part]
    private readonly Button accusationButton = null!;

    protected override void OnSetup(IBattleLogPresenterModel battle)
    {
        var rule = battle.GameMode.ToRuleType();
        titleActivator.SetState(GetTitleStateName(rule, battle.IsWin));
        ShowResult(battle, rule);
        modeText.SetText(tableFacade.GetGameModeSid(battle.GameMode));
        gameModeActivator.SetState(GetGameModeStateName(rule));
        modeIconImage.SetSprite(spriteAssetContainer, FindIcon(battle.GameMode, rule));

        rewardValueText.SetActive(rule == RuleType.Pvp);
        rewardValueText.Text = (battle.Crown < 0 ? "" : "+") + Numerals.Write(battle.Crown);
        var seconds = ApiServerTime.GetServerUnixTimestamp() - battle.EndTime;
        if (seconds < 0)
            Log.Error("-76257|전투종료 시간이 현재시간보다 클수없다.");
        timeText.SetText(Math.Max(0, seconds)); // the clock may have been set back since

        var isFirst = battle.Player1.UserInfo.UserId == userInfo.UserId;
        playerPresenter1.HideOnHide(this).Show(isFirst ? battle.Player1 : battle.Player2, battle.BattleId);
        playerPresenter2.HideOnHide(this).Show(isFirst ? battle.Player2 : battle.Player1, battle.BattleId);

        accusationButton.SetActive(accusationModel.CanAccusableMode(battle));
        var shade = accusationButton.Object.GetOrAddComponent<GrayScaleController>();
        accusationModel
            .GetAccusedObservable(battle.BattleId)
            .Subscribe(isAccused => shade.SetGrayScale(isAccused || !accusationModel.CanAccusable(battle)))
            .DisposeOnHide(this);
        accusationButton.BindToOnClick(() => OnClickAccusation(battle)).DisposeOnHide(this);
    }

    private static string GetTitleStateName(RuleType rule, bool isWin) =>
        rule switch
        {
            RuleType.Coop => "wave",
            RuleType.Raid => "raid",
            RuleType.Racetrack => "racetrack",
            _ => isWin ? "win" : "lose",
        };

    private static string GetGameModeStateName(RuleType rule) =>
        rule switch
        {
            RuleType.Pvp => "pvp",
            RuleType.Coop => "inf",
            RuleType.PvpChallengeMana => "challenge",
            RuleType.Raid => "raid",
            RuleType.Racetrack => "racetrack",
            RuleType.Push => "push",
            _ => "undefined",
        };

    private void ShowResult(IBattleLogPresenterModel battle, RuleType rule)
    {
        switch (rule)
        {
            case RuleType.Coop:
                titleText.SetTextFormat("battle_record_result_wave", battle.Wave);
                break;
            case RuleType.Raid when battle.RaidPhase == 0:
                titleText.SetText("ingame_defeat");
                break;
            case RuleType.Raid:
                titleText.SetTextFormat("battle_record_result_phase", battle.RaidPhase);
                break;
            case RuleType.Racetrack:
                titleText.SetTextFormat("battle_record_result_score", battle.RaceTrackScore);
                break;
            case RuleType.Push:
                var share = (float)battle.PushGameModePos / ConstCommon.road_distance_push_mode;
                titleText.SetTextFormat(
                    battle.IsWin ? "battle_record_result_judge_win" : "battle_record_result_judge_lose",
                    Numerals.WriteEvenShare(battle.IsWin ? share : 1 - share)
                );
                break;
            default:
                titleText.SetTextFormat(
                    battle.IsWin ? "battle_record_result_win" : "battle_record_result_lose",
                    (battle.Wave + WavesInRound - 1) / WavesInRound
                );
                break;
        }
    }

    private string? FindIcon(GameMode mode, RuleType rule) =>
        rule switch
        {
            RuleType.PvpChallengeMana => tableFacade.GetTable<TableChallenge>().FirstOrDefault(row => row.game_mode == $"{mode}")?.rid_icon,
            RuleType.Raid => tableFacade.GetTable<TableRaid>().GetValue(mode.GetAttr_Int(GameModeAttr.id_raid), false)?.rid_icon,
            _ => null,
        };

    private async Task OnClickAccusation(IBattleLogPresenterModel battle)
    {
        if (accusationModel.IsAccused(battle.BattleId))
        {
            systemMessage.ShowMessage("macro_already_report_msg");
            return;
        }

        if (!accusationModel.CanAccusable(battle))
        {
            systemMessage.ShowMessage("macro_report_fail_msg");
            return;
        }

        var question = TextSetter.FromFormat("macro_report_confirm", battle.OtherPlayer.UserInfo.Nick);
        if (
            await systemPopup.Show(question, ESystemPopupType.YesNo) == ESystemPopupResult.Yes
            && await accusationModel.RequestAccusationAsBattleId(battle.BattleId)
        )
            systemMessage.ShowMessage("macro_report_msg");
    }
}
