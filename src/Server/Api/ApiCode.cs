namespace Vorn.Tiel.Server;

/// <summary>Why the server refuses. The table of errors says what the player is told.</summary>
public static class ApiCode
{
    /// <summary>The session has ended, or another login has taken its place.</summary>
    public const int NoSession = -10101;
    public const int WrongAccount = -10102;
    public const int AccountTaken = -10103;

    /// <summary>Far more than anybody who plays would do. Perhaps somebody else does it, as with passwords.</summary>
    public const int TooManyTries = -10105;

    /// <summary>What was asked for isn't possible now, for instance because the client's view is out of date.</summary>
    public const int NotPossible = -10201;
    public const int NotEnough = -10202;
    public const int NoSuchCoupon = -10203;
    public const int NoSuchPlayer = -10204;
    public const int AlreadyFriends = -10205;

    /// <summary>The other player already waits for an answer to the same question.</summary>
    public const int AskedByThem = -10206;

    /// <summary>The disk is full, or the like. Nothing has happened.</summary>
    public const int NotSaved = -10401;

    /// <summary>The server has made a mistake. Nothing has happened.</summary>
    public const int Failed = -10402;

    /// <summary>The player's file was damaged, and is as it was before its last change.</summary>
    public const int ProgressRestored = -10403;

    /// <summary>The player's file was damaged, and some of it is lost.</summary>
    public const int ProgressDamaged = -10404;

    /// <summary>Nothing is left of the player's file.</summary>
    public const int ProgressLost = -10405;

    /// <summary>The server ended in the middle of the player's battle, and the next one couldn't go on with it.</summary>
    public const int BattleLost = -10406;

    /// <summary>The player has paid for something that they haven't got yet. That comes first.</summary>
    public const int OrdersWait = -65573;

    /// <summary>The store hasn't said yet that an order is paid. The client asks again.</summary>
    public const int NotPaidYet = 65527;

    /// <summary>The player already waits for an opponent, or plays.</summary>
    public const int AlreadyBusy = -10301;

    /// <summary>There is nothing to cancel, or the friend has stopped waiting.</summary>
    public const int NotWaiting = -10302;
    public const int NoSuchMode = -10303;
    public const int NoSuchBattle = -10304;

    /// <summary>The player took no part in the last race.</summary>
    public const int NoRace = -65907;
    public const int RaceRewardTaken = -65908;
}
