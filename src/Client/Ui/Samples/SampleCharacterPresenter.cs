namespace Vorn.Tiel.UI.Samples;

using R3;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A card popup: the character above, facts below. A tap on the character makes it move.</summary>
[ResourceKey("Sample_Character")]
public sealed class SampleCharacterPresenter : WindowPresenter<string>
{
    [Part]
    private readonly CharacterViewImagePresenter characterImage = null!;

    protected override void OnSetup(string resourceKey) =>
        characterImage.HideOnHide(this).Show(new ReactiveProperty<string>(resourceKey), false);
}
