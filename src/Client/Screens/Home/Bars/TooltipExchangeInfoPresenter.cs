namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How much of a coin cards of each grade are worth.</summary>
public abstract class TooltipExchangeInfoPresenter : TooltipPresenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly ExchangeInfo[] exchangeInfos = [];

    protected override void OnSetup()
    {
        foreach (var row in tableFacade.GetTable<TableOnyxExchange>())
            if (exchangeInfos.FirstOrDefault(info => info.Grade == row.grade) is { } shown)
                shown.Show(row.card_cnt, GetCoinCount(row));
    }

    protected abstract int GetCoinCount(tc_onyx_exchange row);

    private sealed class ExchangeInfo
    {
        [Part]
        private readonly SceneObject? root;

        [Part]
        private readonly int grade = 0;

        [Part]
        private readonly Label? cardCount;

        [Part]
        private readonly Label? coinCount;

        public int Grade => grade;

        public void Show(int cards, int coins)
        {
            cardCount?.SetCount(cards, EIntToStringFormat.XNumber);
            coinCount.SetTextIfNotNull(Numerals.Write(coins));
            root.SetActiveIfNotNull(true);
        }
    }
}

/// <inheritdoc/>
[ResourceKey("Tooltip_Onyx_Exchange")]
public sealed class TooltipOnyxInfoPresenter : TooltipExchangeInfoPresenter
{
    protected override int GetCoinCount(tc_onyx_exchange row) => row.onyx_cnt;
}

/// <inheritdoc/>
[ResourceKey("Tooltip_BloodGem_Exchange")]
public sealed class TooltipBloodGemInfoPresenter : TooltipExchangeInfoPresenter
{
    protected override int GetCoinCount(tc_onyx_exchange row) => row.bloodgem_cnt;
}
