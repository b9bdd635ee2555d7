namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The badge of a step of the season's pass: in the colour of its grade, or with a lock.</summary>
[JoinsParts("PassTier")]
public sealed class DorozPassTierIconSetter : Component
{
    /// <summary>"Lock", or the names of the grades.</summary>
    [Part]
    private readonly StateActivator? iconState;

    [Part]
    private readonly Label? tierText;

    [Part]
    private readonly Label? lockTierText;

    public void Set(int tier, bool @lock)
    {
        iconState?.SetState(@lock ? "Lock" : $"{DorozPassUtility.GetTierGrade(tier)}");
        (@lock ? lockTierText : tierText).SetTextIfNotNull($"{tier}");
    }
}
