namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Table;

public static class CardInfoWindows
{
    /// <summary>Tells about a card as it begins, whether the player has it or not: <c>windows.OpenCardInfo(tables, cardId)</c>.</summary>
    public static Task OpenCardInfo(this RootCanvasPresenterFactory windows, TableFacade tables, int cardId) =>
        windows.Open<WindowCardInfoPresenter>(w =>
            w.Show(
                CardInfo.GetDefaultCardInfo(cardId, tables),
                InfoRuneModel.GetRunes(cardId, tables),
                WindowCardMode.Create(EWindowCardInfoMode.InfoOnly)
            )
        );

    /// <summary>The same for a reward, if it is a card.</summary>
    public static Task OpenIfCard(this RootCanvasPresenterFactory windows, TableFacade tables, int itemId) =>
        tables.GetTable<TableItem>().GetItemCategory(itemId) == EItemCategory.card
            ? windows.OpenCardInfo(tables, itemId)
            : Task.CompletedTask;
}
