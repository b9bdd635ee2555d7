namespace Vorn.Tiel.UI;

using System;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;

/// <summary>Gold, gems or onyx: how much, and how much the player has now.</summary>
public sealed class ClipRewardGameCoinActor : ClipRewardItemActor
{
    private (int Before, int Now) owned;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IGameCoinModel gameCoinModel = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image? coinImage;

    /// <summary>The small one beside what the player has.</summary>
    [Part]
    private readonly Image? coinIconImage;

    [Part]
    private readonly TextSetter? coinNameText;

    [Part]
    private readonly Label? rewardCountText;

    [Part]
    private readonly Label ownedCountText = null!;

    protected override void OnSetup(int itemId, int itemCount, bool isNew, bool isLucky)
    {
        var category = tableFacade.GetTable<TableItem>().GetItemCategory(itemId);
        var icon = tableFacade.GetItemIconRid(itemId);
        coinImage.SetSprite(spriteAssetContainer, icon);
        coinIconImage.SetSprite(spriteAssetContainer, icon);
        coinNameText?.SetText(tableFacade.GetItemNameSid(itemId));
        rewardCountText?.SetCount(itemCount, EIntToStringFormat.XNumber);
        var balance = category switch
        {
            EItemCategory.gold => gameCoinModel.Gold,
            EItemCategory.gem => gameCoinModel.Gem,
            EItemCategory.onyx => gameCoinModel.Onyx,
            _ => null,
        };
        if (balance is null)
            Log.Error($"-76290|Invalid item ({category})");
        var before = Math.Max(0, GetBefore(balance?.CurrentValue ?? 0, itemCount));
        owned = (before, before + itemCount);
        ShowOwned(before);
    }

    protected override Task OnWait(CancellationToken token) => CountUp(owned.Before, owned.Now, ShowOwned, token);

    private void ShowOwned(int count) => ownedCountText.SetCount(count, EIntToStringFormat.Number);
}
