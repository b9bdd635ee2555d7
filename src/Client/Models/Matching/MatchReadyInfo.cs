namespace Vorn.Tiel.Model;

/// <summary>Somebody who was invited is ready to play, or isn't any more.</summary>
/// <param name="CardId">The card that stands for them.</param>
/// <param name="Pass">Whether they have the season's pass.</param>
public readonly record struct MatchReadyInfo(bool Cancelled, int UserId, string Nick, int CardId, bool Pass)
{
    public static MatchReadyInfo Create(int userId, string nick, int cardId, bool pass) => new(false, userId, nick, cardId, pass);

    public static MatchReadyInfo CreateCancelled() => new(true, 0, "", 0, false);
}
