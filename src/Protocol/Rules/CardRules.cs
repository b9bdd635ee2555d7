namespace Vorn.Tiel.Rules;

using Vorn.Table;

/// <summary>Which cards there are.</summary>
public static class CardRules
{
    /// <summary>Cards that aren't finished have a lower number.</summary>
    private const int Finished = 40;

    /// <summary>Whether players may see and win the card, once its season has come.</summary>
    public static bool IsInGame(this tc_card card) => card is { hide: < 1, dev: Finished, season: not 0 };
}
