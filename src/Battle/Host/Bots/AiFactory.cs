namespace Vorn.Tiel.Host.AI;

using Vorn.CommonData.Exception;
using Vorn.Tiel.Host.GameData;

public static class AiFactory
{
    /// <summary>The AI of a name; the battle's tables and settings know them by it.</summary>
    public static AbstractAi Create(string aiName, GameData gameData, int idUser) =>
        aiName switch
        {
            "AlphaD" => new AlphaD(gameData, idUser),
            "BetaD" => new BetaD(gameData, idUser),
            _ => throw new ErrorException("Invalid Ai Name", -75128),
        };
}
