namespace Vorn.CommonData.Exception;

using System;

/// <summary>A failure that carries the code under which it is logged and reported.</summary>
public abstract class BaseException(string message, int code) : Exception(message)
{
    public int Code { get; } = code;

    public virtual string ToStringInfo() => $"ErrorCode: {Code}";

    public override string ToString() => $"{ToStringInfo()}\n{base.ToString()}";
}
