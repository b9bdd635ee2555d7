namespace Vorn.Tiel.Http;

/// <summary>What every answer carries beside its data. Calls that tell more derive from it.</summary>
public class ExtraDataBase
{
    /// <summary>The number to quote in the next request.</summary>
    public int sn = -1;

    /// <summary>The server's clock in Unix seconds.</summary>
    public int server_time_u;
}
