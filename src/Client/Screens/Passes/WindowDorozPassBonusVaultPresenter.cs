namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Texts;

/// <summary>Pays gold for the souls that an earlier season's pass had no tier for.</summary>
[ResourceKey("Window_Doroz_Pass_Bonus_Vault")]
public sealed class WindowDorozPassBonusVaultPresenter : Presenter<int>
{
    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Part]
    private readonly Label bonusGoldText = null!;

    [Part]
    private readonly Button receiveButton = null!;

    public static int GetBonusGoldFromSoul(TableFacade? tableFacade, int soul)
    {
        var perTen = tableFacade?.GetIntValueOrDefault("doroz_pass_settle_gold_per_10soul", 250) ?? 250;
        var most = tableFacade?.GetIntValueOrDefault("doroz_pass_settle_gold_max", 10_000) ?? 10_000;
        return SeasonPass.GetSettledGold(soul, perTen, most);
    }

    protected override void OnSetup(int seasonId)
    {
        var soul = seasonModel.GetSeasonInfo(seasonId)?.Soul ?? 0;
        var gold = GetBonusGoldFromSoul(tableFacade, soul);
        bonusGoldText.SetCount(gold, EIntToStringFormat.Number);
        receiveButton.BindToOnClick(() => Receive(gold)).DisposeOnHide(this);
    }

    /// <summary>If it fails, the player has been told.</summary>
    private async Task Receive(int gold)
    {
        using (obtainResourceManager.Lock(EObtainerType.HUDGold))
            if (await seasonModel.RequestSeasonSettle() && gold > 0)
                await obtainResourceManager.Emit(
                    EObtainResourceType.Gold,
                    EObtainerType.HUDGold,
                    bonusGoldText.Transform,
                    gold,
                    true,
                    null
                );
        Hide();
    }
}
