namespace Vorn.Tiel.Http;

public static class NetworkErrorCode
{
    public const int NonError = 0;

    /// <summary>The server has answered a request of this serial number before.</summary>
    public const int DuplicateSerialNumberErrorCode = 20166;

    /// <summary>Positive codes are results, but for one.</summary>
    public static bool IsError(int code) => code is < NonError or DuplicateSerialNumberErrorCode;
}
