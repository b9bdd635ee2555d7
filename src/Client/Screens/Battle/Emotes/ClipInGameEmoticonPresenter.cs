namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Google.Protobuf;
using R3;
using Vorn.Table;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Look;

/// <summary>
/// What players let each other know in a battle. What is sent shows only when the host passes it on, and nothing does for those who want
/// silence.
/// </summary>
[JoinsParts]
public sealed class ClipInGameEmoticonPresenter : Presenter, IEmoticonModel, IHREventListener, ILateStep
{
    private const string EmoticonMuteOption = "EmoticonMuteOption";
    private const int EmoticonsOfGuests = 8;

    [Inject]
    private readonly HREventSystem events = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Inject]
    private readonly IPlayerCommand playerCommand = null!;

    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Inject]
    private readonly RootCanvasPresenterFactory rootCanvasPresenterFactory = null!;

    [Inject]
    private readonly IEmoticonManager? emoticonManager; // none where nobody is logged in

    [Inject]
    private readonly IGameEventLogger? gameEventLogger; // none where nobody is logged in

    [Inject]
    private readonly Preferences preferences = null!;

    [Part]
    private readonly Button showButton = null!;

    [Part]
    private readonly ClipEmoticonPresenter allyEmoticon = null!;

    [Part]
    private readonly ClipEmoticonPresenter enemyEmoticon = null!;

    [Part]
    private readonly SlotInGameDialogPresenter allyDialog = null!;

    [Part]
    private readonly SlotInGameDialogPresenter enemyDialog = null!;

    /// <summary>What each player let the other know last in this frame. Whatever came before it nobody would see.</summary>
    private readonly Dictionary<int, IMessage> said = [];

    public bool Mute { get; private set; }

    /// <summary>Who has no account has the first ones.</summary>
    public IReadOnlyList<int> EmoticonIdList =>
        emoticonManager is null
            ? [.. tableFacade.GetTable<TableEmote>().Take(EmoticonsOfGuests).Select(static row => row.id_emote)]
            : [.. emoticonManager.GetEquipEmoticonIds()];

    public IReadOnlyList<int> EmoticonIdListWithoutEquip => [.. emoticonManager?.GetOwnedEmoticonIdsWithoutEquip() ?? []];

    public void OnEvent(IHREvent hrEvent) { }

    public void OnMessageEvent(IMessage message)
    {
        if (Mute)
            return;

        if (message is EventSendEmoticon emoticon)
            said[emoticon.IdUser] = emoticon;
        else if (message is EventSendDialog dialog)
            said[dialog.IdUser] = dialog;
    }

    void ILateStep.OnLateFrame()
    {
        foreach (var message in said.Values)
            if (message is EventSendEmoticon emoticon)
                ShowEmoticon(emoticon.IdUser, emoticon.IdEmote);
            else if (message is EventSendDialog dialog)
                ShowDialog(dialog.IdUser, dialog.IdDialog);
        said.Clear();
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        foreach (var part in (PresenterBase[])[allyEmoticon, enemyEmoticon, allyDialog, enemyDialog])
            part.Object.AddComponent(new Entrance(Movement.Enter, Movement.Leave, isSmall: true));
    }

    protected override void OnSetup()
    {
        showButton.BindToOnClick(OpenWindow).DisposeOnHide(this);
        events.Register<EventSendEmoticon>(this).DisposeOnHide(this);
        events.Register<EventSendDialog>(this).DisposeOnHide(this);
        SetMute(preferences.GetInt(EmoticonMuteOption) == 1);
    }

    private async Task OpenWindow()
    {
        var window = await rootCanvasPresenterFactory.Create<WindowInGameEmoticonPresenter>().While(Showing);
        if (window is null)
            return;

        window.Show(this, true).HideOnHide(this);
        window.OnEmoticonClick.Subscribe(SendEmoticon).DisposeOnHide(window);
        window.OnDialogClick.Subscribe(SendDialog).DisposeOnHide(window);
        window.OnMuteButtonClick.Subscribe(ChangeMute).DisposeOnHide(window);
        await window.OnHideAsObservable().FirstAsync();
        while (Stage.Pointer.IsDown) // a tap on the button closes it, and doesn't open it again
            await Stage.NextFrame();
    }

    private void SendEmoticon(int id)
    {
        Count(EGameEventKey.SEND_EMOTICON_INGAME, $"{id}");
        if (Mute)
            systemMessage.ShowMessage("text_emote_mute_msg");
        else if (!playerCommand.RequestSendEmotion(id))
            ShowEmoticon(worldObserver.GetUserId(FactionType.Ally), id);
    }

    private void SendDialog(int id)
    {
        Count(EGameEventKey.SEND_DIALOG_INGAME, EmoticonUtility.GetDialogSid(id));
        if (Mute)
            systemMessage.ShowMessage("text_emote_mute_msg");
        else if (!playerCommand.RequestSendDialog(id))
            ShowDialog(worldObserver.GetUserId(FactionType.Ally), id);
    }

    private void Count(EGameEventKey key, string sent) =>
        gameEventLogger?.LogEvent(key, gameEventLogger.MakeDefaultParam().AddKeyValue("event_param", sent));

    private void ChangeMute(bool isMuted)
    {
        SetMute(isMuted);
        preferences.Set(EmoticonMuteOption, isMuted ? 1 : 0);
        systemMessage.ShowMessage(isMuted ? "text_emote_mute_on_msg" : "text_emote_mute_off_msg");
    }

    private void SetMute(bool isMuted)
    {
        Mute = isMuted;
        showButton.Object.GetComponent<Image>().SetSprite(spriteAssetContainer, isMuted ? nameof(Icons.ChatBlock) : nameof(Icons.Chat));
    }

    /// <summary>Each player shows one thing at a time.</summary>
    private void ShowEmoticon(int userId, int id)
    {
        if (Find(userId) is not { } side)
            return;

        side.Dialog.Hide();
        side.Emoticon.Hide();
        side.Emoticon.Show(id, side.Sound, true);
    }

    /// <inheritdoc cref="ShowEmoticon"/>
    private void ShowDialog(int userId, int id)
    {
        if (Find(userId) is not { } side)
            return;

        side.Emoticon.Hide();
        side.Dialog.Hide();
        side.Dialog.Show(id);
    }

    private (ClipEmoticonPresenter Emoticon, SlotInGameDialogPresenter Dialog, FXExtraInfo Sound)? Find(int userId) =>
        userId == worldObserver.GetUserId(FactionType.Ally) ? (allyEmoticon, allyDialog, FXExtraInfo.FactionAlly)
        : userId == worldObserver.GetUserId(FactionType.Enemy) ? (enemyEmoticon, enemyDialog, FXExtraInfo.FactionEnemy)
        : null;
}
