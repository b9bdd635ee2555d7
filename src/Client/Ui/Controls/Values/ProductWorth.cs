namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The seal on an offer: how many times its price it is worth, or that there is a gift in it.</summary>
[JoinsParts("Worth")]
public sealed class ProductWorth : Component
{
    /// <summary>"value", "gift" or "none".</summary>
    [Part]
    private readonly StateActivator valueStateActivator = null!;

    [Part]
    private readonly Label valueText = null!;

    /// <param name="worth">As the table of products has it: 0 for a gift, less for neither.</param>
    public void Set(int worth)
    {
        valueStateActivator.SetState(
            worth switch
            {
                > 0 => "value",
                0 => "gift",
                _ => "none",
            }
        );
        valueText.SetCount(worth, EIntToStringFormat.XNumber, 1);
    }
}
