namespace Vorn.Tiel.Model;

/// <summary>The friends whom the player wants to see first.</summary>
public interface IFriendFavoriteModel
{
    void RequestFavorite(int userId, bool on);
}
