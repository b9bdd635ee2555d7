namespace Vorn.Tiel.HostRender.Entity;

using R3;

/// <summary>Who plays a side, as the battle's windows show it.</summary>
public interface IPlayerData
{
    /// <summary>Empty without data, as are the other members 0 or no.</summary>
    string Nick { get; }

    bool Pass { get; }
    int Crown { get; }
    string ClanName { get; }
    int ClanMarkId { get; }
    int Level { get; }

    /// <summary>Negative for a computer player.</summary>
    int UserId { get; }

    /// <summary>Mana that a mastery gave.</summary>
    Observable<int> OnMasteryAddMana { get; }
}
