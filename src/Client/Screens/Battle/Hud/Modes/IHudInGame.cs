namespace Vorn.Tiel.UI;

using Vorn.CommonData.Enum;

/// <summary>What only one mode shows over its battles. It stands on the object of the battle's interface and comes and goes with it.</summary>
public interface IHudInGame
{
    void OnShow(GameMode gameMode);

    void OnHide();
}
