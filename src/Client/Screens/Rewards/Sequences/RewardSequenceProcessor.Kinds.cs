namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;

/// <content>Boxes, cards and runes, each in its own way.</content>
public sealed partial class RewardSequenceProcessor
{
    /// <param name="count">How many boxes were opened together.</param>
    public async Task PlayBoxRewardSequence(int boxId, List<ItemInfo> receiveItemInfos, int count)
    {
        Log.Info($"Receive! : {string.Join(", ", receiveItemInfos)}");
        var type = tableFacade.GetBoxType(boxId);
        switch (type)
        {
            case EBoxType.Undefined:
                break;
            case EBoxType.DraftCard:
                // with other things it waits for the next start
                if (receiveItemInfos is [var box] && box.ItemId == boxId)
                    await PlayChoiceSequence(boxId, box.GetMetaJsonData());
                break;
            case var _ when type.IsOfLegendaryGroup():
                List<ItemInfo> inside = [.. receiveItemInfos.SelectMany(static item => item.NestedItemInfos ?? [])];
                await ShowUntilHidden<ClipBoxRewardPresenter>(clip => clip.Show(type, inside, count));
                break;
            default:
                await ShowUntilHidden<ClipBoxRewardPresenter>(clip => clip.Show(type, receiveItemInfos, count));
                break;
        }
    }

    public Task PlayCardRewardSequence(ItemInfo itemInfo) => PlayOne<ClipSingleRewardCardPresenter>(itemInfo);

    /// <summary>A card that chance has chosen.</summary>
    public Task PlayRCardRewardSequence(ItemInfo itemInfo) => PlayOne<ClipRandomCardRewardPresenter>(itemInfo);

    public Task PlayRuneRewardSequence(ItemInfo itemInfo) => PlayOne<ClipSingleRewardRunePresenter>(itemInfo);

    /// <summary>A rune that chance has chosen.</summary>
    public Task PlayRRuneRewardSequence(ItemInfo itemInfo) => PlayOne<ClipRandomRuneRewardPresenter>(itemInfo);

    /// <param name="before">Stays until this is there.</param>
    private async Task PlayOne<T>(ItemInfo item, PresenterBase? before = null)
        where T : Presenter<ItemInfo>
    {
        if (item.IsEmpty)
            return;

        Log.Info($"Receive! : {item}");
        await ShowUntilHidden<T>(clip =>
        {
            clip.Show(item);
            before?.Hide();
        });
    }
}
