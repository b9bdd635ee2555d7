namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;

/// <summary>A player: the one at this device, or one whom the computer plays.</summary>
public interface IUserInfo
{
    int UserId { get; }
    string PlayerTag { get; }

    /// <summary>The tag as windows show it.</summary>
    string DisplayPlayerTag { get; }

    ReadOnlyReactiveProperty<string> Nick { get; }
    ReadOnlyReactiveProperty<int> Exp { get; }
    ReadOnlyReactiveProperty<int> Level { get; }
    ReadOnlyReactiveProperty<int> FavoriteCardId { get; }
    ReadOnlyReactiveProperty<int> MasteryPoint { get; }

    /// <summary>Whether the server has told of the player.</summary>
    ReadOnlyReactiveProperty<bool> InitComplete { get; }

    Task<bool> RequestSetNick(string nick);
}
