namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>
/// The collection of emoticons: those at hand, the others that the player has, and those that can still be got. A tap on one of the others
/// and then on a place changes them; the server hears of it when the player goes.
/// </summary>
[ResourceKey("Contents_OutGame_Emoticon")]
public sealed class ContentOutgameEmoticonPresenter : Presenter
{
    private const int MaxPlayEmotionCount = 4;

    private readonly List<SlotEmoticonPresenter> ownedSlots = [];
    private readonly List<SlotEmoticonPresenter> notOwnedSlots = [];

    /// <summary>The one that has played longest first.</summary>
    private readonly List<SlotEmoticonPresenter> playingSlots = [];

    /// <summary>Those without a place, as they lie before the player.</summary>
    private readonly List<int> ownedIds = [];

    [Inject]
    private readonly IEmoticonManager emoticonManager = null!;

    [Inject]
    private readonly EmoticonEquipController emoticonEquipController = null!;

    [Inject]
    private readonly INavigationOutGameModel navigationOutGameModel = null!;

    [Inject]
    private readonly INewContentsModel newContentsModel = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    /// <summary>A tap on it, beside all emoticons, takes back that one was to be placed.</summary>
    [Part]
    private readonly ContentEquipEmotionPresenter ground = null!;

    [Part]
    private readonly SlotEmoticonPresenter[] deckSlotEmoticonPresenters = [];

    [Part]
    private readonly Template slotEmoticon = null!;

    [Part]
    private readonly SceneObject ownedSlotNode = null!;

    [Part]
    private readonly SceneObject notOwnedSlotNode = null!;

    [Part]
    private readonly TextSetter ownedText = null!;

    [Part]
    private readonly SceneObject noneText = null!;

    [Part]
    private readonly SceneObject notOwnedSection = null!;

    protected override void OnInitialize()
    {
        base.OnInitialize();
        foreach (var slot in deckSlotEmoticonPresenters)
            Prepare(slot).OnClickAsObservable().Subscribe(_ => TouchPlace(slot)).DisposeOnDestroy(this);
    }

    protected override void OnSetup()
    {
        ground.Show().HideOnHide(this);
        ownedIds.Clear();
        ownedIds.AddRange(emoticonManager.GetOwnedEmoticonIds().Except(emoticonEquipController.EquipEmoticons).Order());
        Refresh();

        emoticonEquipController.OnEquipStart.Subscribe(BeginEquip).DisposeOnHide(this);
        emoticonEquipController.OnEquipComplete.Subscribe(equip => Exchange(equip.EquipId, equip.TargetId)).DisposeOnHide(this);
        emoticonEquipController.OnEquipCancel.Subscribe(EndEquip).DisposeOnHide(this);
        Observable
            .Merge(
                emoticonManager.ObserveResetEquipEmoticon(),
                emoticonManager.ObserveAddEquipEmoticon().AsUnitObservable(),
                emoticonManager.ObserveUpdateEquipEmoticon().AsUnitObservable(),
                emoticonManager.ObserveRemoveEquipEmoticon().AsUnitObservable(),
                emoticonManager.ObserveAdd().AsUnitObservable()
            )
            .ThrottleLastFrame(1) // one answer of the server brings several changes
            .Subscribe(this, static (_, page) => page.Refresh())
            .DisposeOnHide(this);
        navigationOutGameModel
            .SelectedType.Pairwise()
            .Where(static change => change.Previous == ENavigationType.Deck && change.Current != ENavigationType.Deck)
            .Subscribe(this, static (_, page) => page.Leave())
            .DisposeOnHide(this);
    }

    protected override void OnHide()
    {
        base.OnHide();
        Leave();
    }

    /// <summary>The player has seen everything, and what was changed is meant so.</summary>
    private void Leave()
    {
        emoticonEquipController.CancelEquip();
        emoticonEquipController.SyncEquipEmoticons().FireAndForget();
        newContentsModel.ReadEmoticons();
    }

    private SlotEmoticonPresenter Prepare(SlotEmoticonPresenter slot)
    {
        slot.TouchPlay = false; // it plays as this page says
        slot.IsPlaying.Where(static isPlaying => !isPlaying).Subscribe(_ => playingSlots.Remove(slot)).DisposeOnDestroy(this);
        return slot;
    }

    private void TouchPlace(SlotEmoticonPresenter place)
    {
        if (emoticonEquipController.Mode.CurrentValue == EmoticonEquipController.EMode.Equipment)
        {
            emoticonEquipController.FinishEquip(place.EmoticonId);
            return;
        }

        if (place.EmoticonId == 0)
            return;

        newContentsModel.ReadAcquiredEmoticon(place.EmoticonId);
        Play(place);
    }

    private void TouchOwned(SlotEmoticonPresenter slot)
    {
        newContentsModel.ReadAcquiredEmoticon(slot.EmoticonId);
        emoticonEquipController.StartEquip(slot.EmoticonId).FireAndForget();
    }

    private void TouchNotOwned(SlotEmoticonPresenter slot)
    {
        systemMessage.ShowMessage("deck_emote_purchase_sys");
        newContentsModel.ReadUpdatedEmoticon(slot.EmoticonId);
        Play(slot);
    }

    /// <summary>More than a few at once would only be a noise.</summary>
    private void Play(SlotEmoticonPresenter slot)
    {
        if (playingSlots.Contains(slot))
            return;

        if (playingSlots.Count >= MaxPlayEmotionCount)
            playingSlots[0].StopEmotion();
        playingSlots.Add(slot);
        slot.PlayEmotion(true);
    }

    private void BeginEquip(int emoticonId)
    {
        if (FindSlot(emoticonId) is { } slot)
        {
            Play(slot);
            slot.Select();
        }

        foreach (var place in deckSlotEmoticonPresenters)
            place.BeginAnimation();
    }

    private void EndEquip(int emoticonId)
    {
        if (FindSlot(emoticonId) is { } slot)
        {
            slot.StopEmotion();
            slot.Deselect();
        }

        foreach (var place in deckSlotEmoticonPresenters)
            place.EndAnimation();
    }

    /// <summary>What loses its place lies where the other one was.</summary>
    private void Exchange(int equippedId, int replacedId)
    {
        EndEquip(equippedId);
        var index = ownedIds.IndexOf(equippedId);
        if (index >= 0 && replacedId > 0)
            ownedIds[index] = replacedId;
        Refresh();
    }

    private SlotEmoticonPresenter? FindSlot(int emoticonId) =>
        emoticonId == 0
            ? null
            : deckSlotEmoticonPresenters.Concat(ownedSlots).FirstOrDefault(slot => slot.IsShow && slot.EmoticonId == emoticonId);

    /// <summary>Brings all slots up to date; those that have what they should have are left alone.</summary>
    private void Refresh()
    {
        var equipped = emoticonEquipController.EquipEmoticons;
        for (var i = 0; i < deckSlotEmoticonPresenters.Length; i++)
            Show(deckSlotEmoticonPresenters[i], i < equipped.Count ? equipped[i] : 0, true);

        var owned = emoticonManager.GetOwnedEmoticonIds().Except(equipped).ToHashSet();
        ownedIds.RemoveAll(id => !owned.Contains(id));
        ownedIds.AddRange(owned.Except(ownedIds).ToArray());
        int[] notOwnedIds = [.. emoticonManager.GetNotOwnedEmoticonIds().Order()];
        ShowAll(ownedSlots, ownedIds, ownedSlotNode, true);
        ShowAll(notOwnedSlots, notOwnedIds, notOwnedSlotNode, false);

        noneText.SetActive(ownedIds.Count == 0);
        notOwnedSection.SetActive(notOwnedIds.Length > 0);
        ownedText.SetTextFormat("deck_emote_list_txt", emoticonManager.GetOwnedEmoticonCount(), emoticonManager.GetAllEmoticonCount());
    }

    private void ShowAll(List<SlotEmoticonPresenter> slots, IReadOnlyList<int> ids, SceneObject node, bool isOwned)
    {
        while (slots.Count < ids.Count)
        {
            var slot = Prepare(slotEmoticon.Instantiate<SlotEmoticonPresenter>(node.Transform));
            slot.OnClickAsObservable().Subscribe(_ => (isOwned ? TouchOwned : (System.Action<SlotEmoticonPresenter>)TouchNotOwned)(slot));
            slots.Add(slot);
        }

        for (var i = 0; i < slots.Count; i++)
            if (i < ids.Count)
                Show(slots[i], ids[i], isOwned);
            else
                slots[i].Hide();
    }

    private void Show(SlotEmoticonPresenter slot, int emoticonId, bool isOwned)
    {
        if (slot.IsShow && slot.EmoticonId == emoticonId)
            return;

        slot.Show(emoticonId, isOwned).HideOnHide(this);
        slot.BindBadge(isOwned ? ENotiWithParamType.IsNewlyAcquiredUnreadEmoticonId : ENotiWithParamType.IsNewlyUpdatedUnreadEmoticonId);
    }
}
