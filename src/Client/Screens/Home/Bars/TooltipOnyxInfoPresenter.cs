namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>How much onyx cards of each grade are worth.</summary>
[ResourceKey("Tooltip_Onyx_Exchange")]
public sealed class TooltipOnyxInfoPresenter : Presenter
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly ExchangeInfo[] exchangeInfos = [];

    protected override void OnSetup()
    {
        foreach (var row in tableFacade.GetTable<TableOnyxExchange>())
            if (exchangeInfos.FirstOrDefault(info => info.Grade == row.grade) is { } shown)
                shown.Show(row.card_cnt, row.onyx_cnt);
    }

    private sealed class ExchangeInfo
    {
        [Part]
        private readonly SceneObject? root;

        [Part]
        private readonly int grade = 0;

        [Part]
        private readonly Label? cardCount;

        [Part]
        private readonly Label? onyxCount;

        public int Grade => grade;

        public void Show(int cards, int onyx)
        {
            cardCount?.SetCount(cards, EIntToStringFormat.XNumber);
            onyxCount.SetTextIfNotNull($"{onyx}");
            root.SetActiveIfNotNull(true);
        }
    }
}
