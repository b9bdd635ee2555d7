namespace Vorn.Tiel.UI;

/// <summary>How a card's window is opened: what it offers, and what its button for using the card says.</summary>
public sealed class WindowCardMode(EWindowCardInfoMode mode)
{
    public EWindowCardInfoMode Mode { get; } = mode;

    public string UseButtonSid { get; private set; } = "info_card_use_btn";

    public static WindowCardMode Create(EWindowCardInfoMode mode) => new(mode);

    /// <summary>For a card that is in the deck already: it can only change its place.</summary>
    public WindowCardMode SetUseButtonToSwitchPosition()
    {
        UseButtonSid = "info_card_position_btn";
        return this;
    }
}
