namespace Vorn.Tiel.Host.ConstTable;

using System;
using Vorn.CommonData.Enum;
using Vorn.Tiel.Host.Exception;

/// <summary>Hit points of a mob, and the mana for killing it, in one game mode, wave and band.</summary>
public sealed class ConstMobVital
{
    private static readonly ConstCache<long, ConstMobVital> CacheTable = new();

    public required int IdMob { get; init; }
    public required int Wave { get; init; }
    public required GameMode GameMode { get; init; }
    public required int IdBand { get; init; }
    public required long Hp { get; init; }
    public required int Mana { get; init; }

    public static long ToKey(int idMob, int wave, int idBand, GameMode gameMode) => ConstMob.ToKey(idMob, wave, idBand, gameMode);

    /// <exception cref="GameTableException">No row serves the wave.</exception>
    public static ConstMobVital GetData(GameMode gameMode, int idMob, int wave, int idBand)
    {
        long key = ToKey(idMob, wave, idBand, gameMode);
        return CacheTable.TryGetValue(key, out var cached) ? cached : CacheTable.GetOrAdd(key, Create(gameMode, idMob, wave, idBand));
    }

    private static ConstMobVital Create(GameMode gameMode, int idMob, int wave, int idBand) => throw new NotImplementedException();
}
