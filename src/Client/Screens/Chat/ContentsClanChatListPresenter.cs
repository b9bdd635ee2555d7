namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>All that is said, asked for and played in the player's clan. It ends with what is newest.</summary>
public sealed class ContentsClanChatListPresenter : Presenter
{
    private const int Day = TimeUtility.kDay;

    /// <summary>Asleep, to measure lines of a kind before they have a cell.</summary>
    private readonly Dictionary<string, SlotChatMessagePresenter> measures = [];

    /// <summary>How high lines are, by message and kind, in a list as wide as it was last.</summary>
    private readonly Dictionary<(int, string), float> heights = [];
    private float width;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Inject]
    private readonly IClanMessageModel clanMessageModel = null!;

    [Inject]
    private readonly IClanRequestModel clanRequestModel = null!;

    [Inject]
    private readonly IChatSocketConnection connection = null!;

    [Inject]
    private readonly INewContentsModel newContentsModel = null!;

    [Inject]
    private readonly ITimeModel timeModel = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    /// <summary>Covers the list while the chat can't be reached.</summary>
    [Part]
    private readonly SceneObject disconnectedRoot = null!;

    [Part]
    private readonly TextInput inputField = null!;

    protected override void OnSetup()
    {
        var onUpdate = clanMessageModel.OnClanMessageChanged;
        dataProvider.Bind<SlotChatMessagePresenter, MessageRow>(this, (slot, row) => slot.Show(row.Message, row.GoesOn, onUpdate));
        dataProvider.Bind<SlotChatEmoticonPresenter, MessageRow>(this, (slot, row) => slot.Show(row.Message, onUpdate));
        dataProvider.Bind<SlotChatCardRequestPresenter, MessageRow>(this, static (slot, row) => slot.Show(row.Message));
        dataProvider.Bind<SlotChatSeasonGoldGiftPresenter, MessageRow>(this, static (slot, row) => slot.Show(row.Message));
        dataProvider.Bind<SlotChatBattleRequestPresenter, MessageRow>(this, static (slot, row) => slot.Show(row.Message));
        dataProvider.Bind<SlotChatBattleInfoPresenter, MessageRow>(this, static (slot, row) => slot.Show(row.Message));
        dataProvider.OnSetDataAsObservable().Subscribe(this, static (cell, _) => ShowNotice(cell)).DisposeOnHide(this);

        connection.Connected.Subscribe(disconnectedRoot, static (isConnected, cover) => cover.SetActive(!isConnected)).DisposeOnHide(this);
        inputField.OnSubmit.Subscribe(this, static (text, list) => list.Send(text).FireAndForget()).DisposeOnHide(this);
        Observable
            .Merge(
                onUpdate,
                clanMessageModel.ClanMessages.OnReset,
                clanRequestModel.OnRefreshExpired,
                navigationOutGameModel.OnStartSelect.Where(static page => page == ENavigationType.Social).AsUnitObservable()
            )
            .Prepend(Unit.Default)
            .OncePerFrame()
            .Subscribe(this, static (_, list) => list.Refresh())
            .DisposeOnHide(this);

        // the page may have been on its way already when the list began to show
        Observable
            .Merge(navigationOutGameModel.OnStartSelect, navigationOutGameModel.SelectedType)
            .Where(static page => page == ENavigationType.Social)
            .Subscribe(this, static (_, list) => list.Read())
            .DisposeOnHide(this);
    }

    private static void ShowNotice(OnSetDataEvent filled)
    {
        if (filled.CellDataInfo is DateRow date)
            filled.CellView.Find<ChatDateSetter>()?.Set(date.Date);
        else if (filled.CellDataInfo is MessageRow { Message: var message })
            filled.CellView.Find<ChatNoticeSetter>()?.Set(message.ClanChatNoticeInfo);
    }

    /// <summary>What the server refuses stands in the field again, unless the player has gone on writing.</summary>
    private async Task Send(string text)
    {
        if (text.Length == 0)
            return;

        var sending = clanMessageModel.RequestWriteMessage(text);
        inputField.Text = "";
        inputField.Focus(); // there may be more to say
        if (!await sending && inputField.Text.Length == 0)
            inputField.Text = text;
    }

    /// <summary>Shows what there is now, down to the newest, and takes it as read if the player looks at it.</summary>
    private void Refresh()
    {
        FollowWidth();
        var rows = dataProvider.CellDataInfos;
        rows.Clear();
        ClanMessage? last = null;
        foreach (var message in clanMessageModel.ClanMessages.Values.OrderBy(static message => message.MessageId))
        {
            var goesOn = last is not null && GoesOn(message, last);
            if (IsInvisibleMessage(message) || GetKind(message, goesOn) is not { } kind)
                continue;

            var date = ChatTimeSetter.GetTime(message).Date;
            if (last is not null && ChatTimeSetter.GetTime(last).Date != date)
                rows.Add(new DateRow(date));
            rows.Add(new MessageRow(message, kind, GetHeight(message, kind), goesOn));
            last = message;
        }

        dataProvider.Refresh().FireAndForget();
        dataProvider.View.JumpToDataIndex(rows.Count - 1, 1, 1);
        if (navigationOutGameModel.SelectedType.CurrentValue == ENavigationType.Social)
            Read();
    }

    /// <summary>Messages may be there before the list has its size.</summary>
    private void FollowWidth()
    {
        Stage.Canvases.Layout();
        if (width == dataProvider.Object.Area.Size.X)
            return;

        width = dataProvider.Object.Area.Size.X;
        heights.Clear();
    }

    private void Read() => newContentsModel.ReadClanMessage(userClanModel.ClanId.CurrentValue, clanMessageModel.MaxMessageId.CurrentValue);

    /// <summary>Whether nobody needs it any more: a request that is over, a battle that began long ago.</summary>
    private bool IsInvisibleMessage(ClanMessage message)
    {
        if (message.Invisible)
            return true;

        if (message is { MessageType: EClanMessageType.BattleStart, ClanChatBattleMetaInfo: { } battle })
            return battle.BeginTime + tableFacade.GetIntValueOrDefault("battle_start_slot_expire_sec", Day)
                < timeModel.GetServerUnixTimestamp();

        return message is { UseRequestInfo: true, ClanChatRequestMetaInfo: { } asked }
            && clanRequestModel.GetClanRequestInfo(asked.RequestId) is { } request
            && (
                request.IsExpired
                || (message.MessageType == EClanMessageType.CardRequest && request.ResponseCount.Value >= request.RequestCount)
            );
    }

    /// <summary>The kind of cell for a message; none for those that the player has no use for.</summary>
    private string? GetKind(ClanMessage message, bool goesOn)
    {
        var isMine = message.UserId == userInfo.UserId;
        var side = isMine ? "mine" : "other";
        return message.MessageType switch
        {
            EClanMessageType.Chatting when !isMine && !goesOn => "slot_chat_message_other_header",
            EClanMessageType.Chatting => $"slot_chat_message_{side}",
            EClanMessageType.Emote => $"slot_chat_emoticon_{side}",
            EClanMessageType.CardRequest => $"slot_chat_card_request_{side}",
            EClanMessageType.SeasonGoldGift => $"slot_chat_season_gold_gift_{side}",
            EClanMessageType.Battle when !isMine => GetKind((message.ClanChatRequestMetaInfo as ClanChatBattleRequestMetaInfo)?.GameMode),
            EClanMessageType.BattleStart or EClanMessageType.BattleEnd => "slot_chat_battle",
            var type when ClanUtility.IsNoticeSlotType(type) => "slot_chat_notice",
            _ => null,
        };
    }

    /// <summary>Whether the same member wrote it right after the last line.</summary>
    private static bool GoesOn(ClanMessage message, ClanMessage last) =>
        last.MessageType == EClanMessageType.Chatting && ChatTimeSetter.IsSameMinute(message, last);

    private static string? GetKind(string? gameMode) =>
        GameModeExtension.ToEnum(gameMode) switch
        {
            GameMode.pvp_clan => "slot_chat_battle_request_pvp",
            GameMode.inf_clan or GameMode.inf_hard_clan or GameMode.racetrack_clan => "slot_chat_battle_request_coop",
            var mode when mode.HasTag_Raid() => "slot_chat_battle_request_raid",
            _ => null,
        };

    /// <summary>Lines are as high as their text; other cells have their own height.</summary>
    private float GetHeight(ClanMessage message, string kind)
    {
        if (message.MessageType != EClanMessageType.Chatting)
            return 0;

        if (heights.TryGetValue((message.MessageId, kind), out var known))
            return known;

        if (!measures.TryGetValue(kind, out var slot))
        {
            slot = dataProvider.GetPrefabByIdentifier(kind)!.Instantiate<SlotChatMessagePresenter>(Transform);
            slot.SetActive(false);
            measures[kind] = slot;
        }

        return heights[(message.MessageId, kind)] = slot.CalculateHeight(message.Message ?? "", width);
    }

    private sealed class MessageRow(ClanMessage message, string kind, float height, bool goesOn) : CellDataInfo
    {
        public override string Identifier => kind;

        public override float PreferredHeight => height;

        public ClanMessage Message => message;

        public bool GoesOn => goesOn;
    }

    private sealed class DateRow(DateTime date) : CellDataInfo
    {
        public override string Identifier => "slot_chat_date";

        public DateTime Date => date;
    }
}
