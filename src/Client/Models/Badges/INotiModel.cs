namespace Vorn.Tiel.Model;

/// <summary>Knows everything that badges show. Equal requests get the same object, which stays the model's.</summary>
public interface INotiModel
{
    /// <summary>None for a kind that nothing is known about.</summary>
    INotiInfo? GetNotiInfo(ENotiType type);

    INotiInfo? GetNotiInfo(ENotiWithParamType type, int id);

    INotiInfo? GetNotiInfo(ENotiWithParamType type, int id, int param2);

    INotiInfo? GetNotiInfo(ENotiWithParamType type, int param1, int param2, int param3);
}
