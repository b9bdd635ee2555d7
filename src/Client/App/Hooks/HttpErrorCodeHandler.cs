namespace Vorn.Tiel;

using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI;

/// <summary>Tells the player what the tables say about a code. Requests, the lobby and battles use it alike.</summary>
public sealed class HttpErrorCodeHandler(
    TableFacade tableFacade,
    IShutDownStateModel shutDownStateModel,
    IShutDownHandler shutDownHandler,
    ISystemMessage? systemMessage = null,
    ISystemPopup? systemPopup = null
) : IErrorCodeHandler
{
    /// <summary>The login says it itself.</summary>
    private const int Maintenance = -80000;

    /// <summary>The battle is over; the result says so.</summary>
    private const int BattleIsOver = -75191;

    private readonly TableErrorHandler table = tableFacade.GetTable<TableErrorHandler>();

    /// <summary>What the player still reads. Whatever else fails meanwhile for the same reason needn't be told.</summary>
    private (int Code, Task Answer) told = (0, Task.CompletedTask);

    public async Task<bool> HandleError(int code, bool handleUndefined)
    {
        if (code == HttpRequest.NoCode && handleUndefined)
        {
            Log.Error("-76129|Handle Undefined Error");
            return true;
        }

        if (code == BattleIsOver)
            return true;
        if (code == 0)
            return false;
        if (shutDownStateModel.IsShutDown.CurrentValue)
            return true;
        if (table.GetValue(code, false) is { } row)
            return await Show(row, code);
        if (GetTextOfLogin(code) is { } sid)
        {
            await Ask(code, TextSetter.FromSid(sid));
            return true;
        }

        if (!handleUndefined || code > 0)
            return false;

        if (code != Maintenance)
            await Ask(code, Write("text_notice_error_undefined", code, true));
        return true;
    }

    public bool IsFatal(int code) => table.GetValue(code, false)?.GetShowType() == TableExtension.EErrorShowType.Fatal;

    /// <summary>What can go wrong before the first tables are there.</summary>
    private static string? GetTextOfLogin(int code) =>
        code switch
        {
            -10102 => "error_wrong_account",
            -10103 => "error_account_taken",
            -10104 => "error_blocked_account",
            -10401 => "error_not_saved",
            -10402 => "error_server_failed",
            _ => null,
        };

    private static TextSetter.Setter Write(string sid, int code, bool showCode) =>
        showCode ? setter => setter.SetRawText($"{setter.GetOrErrorString(sid)} {code}") : TextSetter.FromSid(sid);

    private async Task<bool> Show(tc_error_handler row, int code)
    {
        var text = Write(row.sid_text, code, row.show_code > 0);
        switch (row.GetShowType())
        {
            case TableExtension.EErrorShowType.None:
                return true;
            case TableExtension.EErrorShowType.Message:
                systemMessage?.ShowMessageCustom(text);
                return true;
            case TableExtension.EErrorShowType.Popup:
                await Ask(code, text);
                return true;
            case TableExtension.EErrorShowType.Fatal:
                // It waits for the way into a battle to end, which may wait for this answer.
                shutDownHandler.DoShutDown(text).FireAndForget();
                return true;
            default:
                return false;
        }
    }

    private Task Ask(int code, TextSetter.Setter text)
    {
        if (told.Code != code || told.Answer.IsCompleted)
            told = (code, systemPopup?.Show(text, ESystemPopupType.Yes) ?? Task.CompletedTask);
        return told.Answer;
    }
}
