namespace Vorn.Tiel.Http;

using System.Threading.Tasks;

/// <summary>How an error is shown.</summary>
public enum ErrorHandleType
{
    None = 0,

    /// <summary>A line that goes away by itself.</summary>
    SystemMsg = 1,
    Dialog = 2,

    /// <summary>The game can't go on.</summary>
    Fatal = 3,
}

public interface INetworkErrorHandler
{
    Task<ErrorHandleType> HandleErrorCode(int code);
}

/// <summary>What is told about one error, before it is shown.</summary>
public sealed class ErrorMessage(string title, string text)
{
    public ErrorHandleType Type { get; set; } = ErrorHandleType.Dialog;
    public string Title { get; set; } = title;
    public string Text { get; set; } = text;

    /// <summary>Whether the code follows the text.</summary>
    public bool ShowCode { get; set; } = true;
}

/// <summary>Shows error codes one way or another; derived classes know the texts and the windows.</summary>
public abstract class BaseNetworkErrorHandler : INetworkErrorHandler
{
    public async Task<ErrorHandleType> HandleErrorCode(int code)
    {
        if (code == NetworkErrorCode.DuplicateSerialNumberErrorCode)
            return ErrorHandleType.None;

        var message = new ErrorMessage(GetDefaultErrorTitle(), GetDefaultErrorText());
        await OnHandleError(code, message);
        var text = message.ShowCode ? $"{message.Text} {code}" : message.Text;
        switch (message.Type)
        {
            case ErrorHandleType.SystemMsg:
                OnHandleErrorOnSystemMessage(message.Title, text);
                break;
            case ErrorHandleType.Dialog:
                await OnHandleErrorOnDialog(message.Title, text);
                break;
            case ErrorHandleType.Fatal:
                OnHandleErrorOnFatal(message.Title, text);
                break;
        }

        return message.Type;
    }

    protected abstract string GetDefaultErrorTitle();
    protected abstract string GetDefaultErrorText();

    /// <summary>Changes what will be told about this code.</summary>
    protected abstract Task OnHandleError(int code, ErrorMessage message);

    protected abstract void OnHandleErrorOnSystemMessage(string title, string text);
    protected abstract Task OnHandleErrorOnDialog(string title, string text);
    protected abstract void OnHandleErrorOnFatal(string title, string text);
}
