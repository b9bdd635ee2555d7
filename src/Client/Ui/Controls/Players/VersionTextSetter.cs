namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Says which version of the game this is.</summary>
[JoinsParts("note")]
public sealed class VersionTextSetter : Component
{
    /// <summary>None in scenes without a login.</summary>
    [Inject]
    private readonly GameConfig? gameConfig;

    [Part]
    private readonly Label? versionText;

    protected override void OnStart() =>
        (versionText ?? Object.GetComponent<Label>()).SetTextIfNotNull((gameConfig ?? GameConfig.Instance).GetVersionString());
}
