namespace Vorn.CommonData.Exception;

/// <summary>A coded failure that no caller needs to tell from others.</summary>
public sealed class ErrorException(string message, int code) : BaseException(message, code);
