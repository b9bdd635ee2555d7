namespace Vorn.Tiel.Model;

/// <summary>What speaks against giving a copy of a card that a member asks for.</summary>
/// <param name="Wait">Seconds until the player may give again.</param>
/// <param name="IsNew">The player waits because they have just joined the clan, not because they have given enough for the day.</param>
/// <param name="IsOverOwnLimit">Nobody gives all of them.</param>
/// <param name="IsMissing">The player has none to spare.</param>
public readonly record struct DonationObstacles(int Wait, bool IsNew, bool IsComplete, bool IsOverOwnLimit, bool IsExpired, bool IsMissing)
{
    public bool Any => Wait > 0 || IsComplete || IsOverOwnLimit || IsExpired || IsMissing;
}
