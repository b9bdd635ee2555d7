namespace Vorn.Tiel.FX;

/// <summary>The player's volumes: 1 is full, 0 is off. They are remembered.</summary>
public interface ISoundOptionController
{
    void ChangeVolumeBGM(float volume);

    void ChangeVolumeSFX(float volume);

    /// <summary>Whether music is on at all.</summary>
    bool EnableBGM { get; }

    /// <summary>Whether effect sounds are on at all.</summary>
    bool EnableSFX { get; }

    float VolumeBGM { get; }

    float VolumeSFX { get; }
}
