namespace Vorn.Tiel.Http;

using System;
using System.Text.RegularExpressions;
using Vorn.Tiel.Platform;

/// <summary>Writes what goes over the wire, without passwords, tokens and e-mail addresses. A guest's account opens by its id alone.</summary>
internal static partial class HttpLog
{
    private const string Masked = "***";

    private static bool IsRead => Log.Least <= LogKind.Debug;

    public static void Request(HttpRequest request, string body, IHttpLogger? logger)
    {
        if (!IsRead && logger is null)
            return;

        body = Mask(body);
        Log.Debug($"<color=darkblue><b>URL</b></color> : <b>{request.Url}</b>\n<color=darkblue><b>Body</b></color> : <b>{body}</b>");
        logger?.Log($"URL : {request.Url}\nBody : {body}");
    }

    public static void Failure(HttpRequest request, HttpAnswer answer) =>
        Log.Debug(
            $"<color=red><b>Url</b></color>:{request.Url}\n<color=red><b>response code</b></color>:{answer.Status}\n"
                + $"<color=red><b>error</b></color>:{answer.Error}"
        );

    /// <summary>Tables are megabytes long, so nothing is done for a reader who isn't there.</summary>
    public static void Answer(HttpRequest request, string text, IHttpLogger? logger)
    {
        var isLoggerServed = logger is not null && request.LogFullResponse;
        if (IsRead || isLoggerServed)
        {
            text = Mask(text);
            if (request.IsError)
                text = Mask(Unescape(text));

            Log.Debug($"<color={(request.IsError ? "red" : "cyan")}><b>response</b></color> : {text}");
        }

        logger?.Log(isLoggerServed ? $"response:{text}" : $"response: error({request.Code}) ...");
    }

    /// <summary>Hides secrets in JSON text, also where it lies as text within other JSON.</summary>
    public static string Mask(string text) =>
        EmailAddress().Replace(InnerSecret().Replace(Secret().Replace(text, "$1" + Masked), "$1" + Masked), Masked);

    private static string Unescape(string text) =>
        Escape()
            .Replace(
                text,
                static escape =>
                    escape.Value[1] switch
                    {
                        'u' => ((char)Convert.ToInt32(escape.Value[2..], 16)).ToString(),
                        'n' => "\n",
                        'r' => "\r",
                        't' => "\t",
                        'b' or 'f' => "",
                        var other => other.ToString(),
                    }
            );

    /// <summary>A member's name and colon, then its value: a text or anything up to the next member.</summary>
    [GeneratedRegex(
        """("(?:password|platform_token|session_token|id_platform_account|id_account)"\s*:\s*)(?:"(?:\\.|[^"\\])*"?|[^",}\]\s]+)"""
    )]
    private static partial Regex Secret();

    /// <summary>The same with every quotation mark escaped.</summary>
    [GeneratedRegex(
        """(\\"(?:password|platform_token|session_token|id_platform_account|id_account)\\"\s*:\s*)(?:\\"(?:\\\\(?:\\.|[^\\"])|\\[^"\\]|[^"\\])*(?:\\")?|[^"\\,}\]\s]+)"""
    )]
    private static partial Regex InnerSecret();

    /// <summary>Looks only where a word begins: a long text without blanks would take minutes otherwise.</summary>
    [GeneratedRegex(@"(?<![\w.%+-])[\w.%+-]+@[\w-]+(?:\.[\w-]+)+")]
    private static partial Regex EmailAddress();

    [GeneratedRegex(@"\\(?:u[0-9a-fA-F]{4}|[^u])")]
    private static partial Regex Escape();
}
