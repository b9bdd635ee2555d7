#pragma warning disable CS0169, CS0414 // until all fields are used
namespace Vorn.Tiel.UI;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

public sealed class SoundOptionPresenter : Presenter
{
    [Part]
    private readonly Slider? bgmVolumeSlider;

    [Part]
    private readonly Slider? sfxVolumeSlider;

    [Part]
    private readonly Label? bgmVolumeText;

    [Part]
    private readonly Label? sfxVolumeText;

    protected override void OnSetup() => throw new NotImplementedException();
}
