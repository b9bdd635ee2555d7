namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;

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
}
