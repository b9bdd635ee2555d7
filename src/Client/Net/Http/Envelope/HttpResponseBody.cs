namespace Vorn.Tiel.Http;

using System;

/// <summary>The form of every answer.</summary>
public sealed class HttpResponseBody<T, TE>
    where T : class
    where TE : ExtraDataBase
{
    public int code;
    public Error? error;
    public TE? extra_data;
    public T? data;
}

/// <summary>Where a server has failed.</summary>
public sealed class Error
{
    public string? message;
    public string? file;
    public int line;

    public override string ToString() =>
        string.IsNullOrEmpty(message) || string.IsNullOrEmpty(file)
            ? ""
            : string.Join(Environment.NewLine, $"message : {message}", $"file : {file}", $"line : {line}");
}
