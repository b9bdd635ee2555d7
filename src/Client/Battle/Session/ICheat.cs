namespace Vorn.Tiel.HostRender;

using Google.Protobuf;
using Vorn.Tiel.Host.Enum;

/// <summary>Changes a battle outside its rules. The tutorials play their scenes with it.</summary>
public interface ICheat
{
    void CheatMana(int userId, int mana);

    /// <param name="star">1 to 7.</param>
    /// <param name="useCost">Whether the player pays for it.</param>
    void CheatSummonCard(int userId, int cellId, int cardId, int star, bool useCost);

    void CheatTowerHp(int userId, int hpDiff);

    /// <param name="sec">Seconds until it appears.</param>
    /// <param name="wave">The wave to which it belongs; 0 for the current one.</param>
    void CheatSummonMob(int userId, int mobId, float sec, MobCreateType createType, int wave);

    void CheatWin();

    /// <summary>Lets no further wave come, or lets them come again.</summary>
    void CheatPauseWave(bool pause);

    void CheatPauseGame(bool pause);

    void CheatEnemyTowerUseSkill(int enemyIdUser, int tick);

    void CheatSilence(int userId, int durationTick);

    void CheatUsable(int userId, int usableId);

    /// <summary>Asks for anything in the name of either player.</summary>
    void Ask(int userId, IMessage request);
}
