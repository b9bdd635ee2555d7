namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>How loud music and sounds are.</summary>
public sealed class SoundOptionPresenter : Presenter
{
    [Inject]
    private readonly ISoundOptionController soundOptionController = null!;

    [Part]
    private readonly Slider bgmVolumeSlider = null!;

    [Part]
    private readonly Slider sfxVolumeSlider = null!;

    [Part]
    private readonly Label bgmVolumeText = null!;

    [Part]
    private readonly Label sfxVolumeText = null!;

    protected override void OnSetup()
    {
        Bind(bgmVolumeSlider, bgmVolumeText, soundOptionController.VolumeBGM, soundOptionController.ChangeVolumeBGM);
        Bind(sfxVolumeSlider, sfxVolumeText, soundOptionController.VolumeSFX, soundOptionController.ChangeVolumeSFX);
    }

    private void Bind(Slider slider, Label text, float volume, Action<float> change)
    {
        slider.SetWithoutNotice(volume);
        Write(volume);
        slider.OnChange.Do(Write).Subscribe(change).DisposeOnHide(this);

        void Write(float value) => text.Text = $"{(int)(value * 100)}";
    }
}
