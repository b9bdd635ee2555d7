namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The raid of the week, to which one goes with somebody one knows, and the one that is open to strangers on some days.</summary>
public sealed class SlotGameModeRaidPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IRaidModel raidModel = null!;

    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly HRGame hrGame = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IPresetModel presetModel = null!;

    /// <summary>The tokens that the player holds.</summary>
    [Part]
    private readonly Label tokenText = null!;

    /// <summary>The tokens that a raid costs, on both buttons.</summary>
    [Part]
    private readonly Label playTokenText = null!;

    [Part]
    private readonly Label quickMatchPlayTokenText = null!;

    /// <summary>The tokens won this week, and how many there can be.</summary>
    [Part]
    private readonly Label weeklyTokenText = null!;

    [Part]
    private readonly TextSetterForTime weeklyTokenTimeText = null!;

    [Part]
    private readonly Area raidRoot = null!;

    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly ImageSetter raidBossImage = null!;

    [Part]
    private readonly Button playButton = null!;

    [Part]
    private readonly GrayScaleController buttonGrayScaleController = null!;

    [Part]
    private readonly Area quickMatchRoot = null!;

    /// <summary>"open", "poor" while the player lacks tokens, or "closed".</summary>
    [Part]
    private readonly StateActivator quickMatchState = null!;

    [Part]
    private readonly TextSetter quickMatchRaidTitleText = null!;

    [Part]
    private readonly ImageSetter quickMatchingRaidImage = null!;

    /// <summary>Until it closes, or opens again.</summary>
    [Part]
    private readonly TextSetter quickMatchRaidTimeTitleText = null!;

    [Part]
    private readonly TextSetterForTime quickMatchRaidTimeText = null!;

    [Part]
    private readonly Button quickMatchButton = null!;

    [Part]
    private readonly GrayScaleController quickMatchButtonGrayScaleController = null!;

    protected override void OnSetup()
    {
        raidModel.Token.SubscribeToText(tokenText).DisposeOnHide(this);
        raidModel.RequiredTokenForPlay.SubscribeToText(playTokenText).DisposeOnHide(this);
        raidModel.RequiredTokenForPlay.SubscribeToText(quickMatchPlayTokenText).DisposeOnHide(this);
        var mostTokens = tableFacade.GetIntValueOrDefault("raid_token_obtain_max", 0);
        raidModel
            .WeeklyToken.SubscribeToText(weeklyTokenText, tokens => $"{Numerals.Write(tokens)} / {Numerals.Write(mostTokens)}")
            .DisposeOnHide(this);
        raidModel.RemainTimeUntilWeeklyTokenReset.Subscribe(left => weeklyTokenTimeText.SetText(left)).DisposeOnHide(this);
        raidModel.QuickMatchTimeU.Subscribe(left => quickMatchRaidTimeText.SetText(left)).DisposeOnHide(this);

        raidModel.RaidId.Subscribe(ShowRaid).DisposeOnHide(this);
        raidModel.QuickMatchingRaidId.Subscribe(ShowQuickMatch).DisposeOnHide(this);
        raidModel
            .HasEnoughTokenToPlayObservable()
            .CombineLatest(raidModel.RaidId, raidModel.QuickMatchingRaidId, static (isEnough, raid, quick) => (isEnough, raid, quick))
            .Subscribe(now =>
            {
                buttonGrayScaleController.SetGrayScale(!now.isEnough || now.raid == 0);
                quickMatchButtonGrayScaleController.SetGrayScale(!now.isEnough || now.quick == 0);
                quickMatchState.SetState(
                    now.quick == 0 ? "closed"
                    : now.isEnough ? "open"
                    : "poor"
                );
            })
            .DisposeOnHide(this);
        playButton.BindToOnClick(OnClickPlay).DisposeOnHide(this);
        quickMatchButton.BindToOnClick(OnClickQuickMatch).DisposeOnHide(this);
    }

    private tc_raid? Find(int raidId)
    {
        var raid = tableFacade.GetTable<TableRaid>().GetValue(raidId, false);
        if (raid is null && raidId != 0)
            Log.Error($"-76462|Invalid raid id ({raidId})");
        return raid;
    }

    private void ShowRaid(int raidId)
    {
        raidRoot.Object.SetActive(raidId != 0);
        if (Find(raidId) is { } raid)
        {
            titleText.SetText(raid.sid_title);
            raidBossImage.SetImage(raid.rid_banner);
            if (raidModel.CachedPlayRaidId != raidId)
                raidRoot.Play(Movement.Reward);
        }

        if (raidModel.CachedPlayRaidId != raidId)
            raidModel.CachedPlayRaidId = raidId;
    }

    private void ShowQuickMatch(int raidId)
    {
        quickMatchRaidTimeTitleText.SetText(raidId == 0 ? "challenge_menu_start_time" : "challenge_menu_end_time");
        if (Find(raidId) is { } raid)
        {
            quickMatchRaidTitleText.SetText(raid.sid_title);
            quickMatchingRaidImage.SetImage(raid.rid_banner);
            if (raidModel.CachedQuickMatchRaidId != raidId)
                quickMatchRoot.Play(Movement.Reward);
        }

        if (raidModel.CachedQuickMatchRaidId != raidId)
            raidModel.CachedQuickMatchRaidId = raidId;
    }

    private async Task OnClickPlay()
    {
        if (!HasEnoughTokens() || Find(raidModel.RaidId.CurrentValue) is not { } raid)
            return;

        var (clan, friend) = (GameModeExtension.ToEnum(raid.game_mode_clan), GameModeExtension.ToEnum(raid.game_mode_friend));
        if (clan == GameMode.invalid || friend == GameMode.invalid)
            Log.Error($"-76464|invalid game mode ({raid.game_mode_clan} , {raid.game_mode_friend})");
        else
            await rootCanvasPresenterFactory.Open<WindowModeFriendSelectPresenter>(w => w.Show(clan, friend));
    }

    private async Task OnClickQuickMatch()
    {
        if (!raidModel.EnableQuickMatch())
        {
            systemMessage.ShowMessage("game_mode_raid_btn_not_open_sys");
            return;
        }

        if (!HasEnoughTokens() || Find(raidModel.QuickMatchingRaidId.CurrentValue) is not { } raid)
            return;

        var mode = GameModeExtension.ToEnum(raid.game_mode_random);
        if (systemMessage.AllowsDeck(mode, presetModel, tableFacade))
            await sceneProcessor.MatchAndChangeScene(hrGame, mode);
    }

    private bool HasEnoughTokens()
    {
        if (raidModel.HasEnoughTokenToPlay())
            return true;

        systemMessage.ShowMessage("game_mode_raid_btn_lack_token_sys");
        return false;
    }
}
