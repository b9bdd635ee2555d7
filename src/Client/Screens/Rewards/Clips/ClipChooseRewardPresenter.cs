namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Lets the player choose one of several cards or runes: which, how many of it, and who hears of it.</summary>
[ResourceKey("Clip_Choose_Reward")]
public sealed class ClipChooseRewardPresenter : Presenter<int[], int, IObserver<int>>
{
    /// <summary>Two have more room than many.</summary>
    private const float ScaleOfTwo = 1.4f;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly SceneObject slotNode = null!;

    protected override void OnSetup(int[] offers, int count, IObserver<int> onChoose)
    {
        var answer = new OwedAnswer<int>(onChoose).DisposeOnHide(this);
        slotNode.Area.Scale = offers.Length > 2 ? 1 : ScaleOfTwo;
        Fill(offers, count, answer.OnNext, Showing).FireAndForget();
    }

    private async Task Fill(int[] offers, int count, Action<int> choose, CancellationToken showing)
    {
        foreach (int itemId in offers)
            (await poolingPresenterFactory.Create<SlotRewardOfferPresenter>(slotNode.Transform, showing))
                ?.ReturnToPoolOnHide(poolingPresenterFactory)
                .HideOnHide(this)
                .Show(
                    itemId,
                    count,
                    () =>
                    {
                        choose(itemId);
                        Hide();
                    }
                );
    }
}

/// <summary>A card or rune to choose, how many of it, and what a tap does. It shows how far the player is with it.</summary>
[ResourceKey("Slot_Reward_Offer")]
public sealed class SlotRewardOfferPresenter : Presenter<int, int, Action>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ICardDeckQuery cardDeckQuery = null!;

    [Inject]
    private readonly IRuneManager? runeManager;

    [Part]
    private readonly Button slotButton = null!;

    [Part]
    private readonly CardImageSetter cardImageSetter = null!;

    /// <summary>"Type1" to "Type4"; nothing for a card.</summary>
    [Part]
    private readonly StateActivator typeActivator = null!;

    [Part]
    private readonly TextSetter nameText = null!;

    [Part]
    private readonly Label countText = null!;

    [Part]
    private readonly CardProgressPresenter cardProgressPresenter = null!;

    [Part]
    private readonly SceneObject newMark = null!;

    protected override void OnSetup(int itemId, int count, Action onTap)
    {
        var rune = tableFacade.GetTable<TableRune>().GetValue(itemId, false);
        int cardId = rune?.id_card ?? itemId;
        cardImageSetter.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        typeActivator.SetState($"{(ERuneType)(rune?.type ?? 0)}");
        nameText.SetText(tableFacade.GetTable<TableCard>().GetValue(cardId, false)?.sid_name);
        countText.Text = $"x{count}";
        newMark.SetActive(rune is null ? !cardDeckQuery.IsOwnedCard(itemId) : runeManager?.IsOwnedRune(itemId) == false);
        slotButton
            .BindToOnClick(() =>
            {
                onTap();
                return Task.CompletedTask;
            })
            .DisposeOnHide(this);
        if (rune is null)
            cardProgressPresenter.HideOnHide(this).Show(cardDeckQuery.GetCardInfo(itemId), 0);
        else
            cardProgressPresenter.Hide();
    }
}
