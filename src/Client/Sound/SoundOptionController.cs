namespace Vorn.Tiel.FX;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="ISoundOptionController"/>
public sealed class SoundOptionController : ModelBase, ISoundOptionController
{
    /// <summary>Volumes up to here are off.</summary>
    private const float Silence = .001f;

    private readonly Data data = new();
    private readonly JsonCacheFileReference cacheFileReference;
    private readonly SoundSystem soundSystem;
    private readonly Subject<Unit> changes = new();
    private bool isSaved = true;

    /// <summary>Takes over the volumes of the last run.</summary>
    public SoundOptionController(SoundSystem soundSystem, UserFolder userFolder)
    {
        this.soundSystem = soundSystem;
        cacheFileReference = new JsonCacheFileReference(userFolder.Path, 0, "option_sound"); // one for all players of this device
        cacheFileReference.ToObject(data);
        SetVolumeBGM(VolumeBGM);
        SetVolumeSFX(VolumeSFX);
        changes.Debounce(TimeSpan.FromSeconds(.5)).Subscribe(this, static (_, c) => Task.Run(c.Save).FireAndForget()).AddToModel(this);
    }

    public bool EnableBGM
    {
        get => soundSystem.EnableBGM;
        set => soundSystem.EnableBGM = value;
    }

    public bool EnableSFX
    {
        get => soundSystem.EnableSFX;
        set => soundSystem.EnableSFX = value;
    }

    public float VolumeBGM => data.VolumeBGM;

    public float VolumeSFX => data.VolumeSFX;

    public void ChangeVolumeBGM(float volume)
    {
        SetVolumeBGM(volume);
        data.VolumeBGM = volume;
        SaveSoon();
    }

    public void ChangeVolumeSFX(float volume)
    {
        SetVolumeSFX(volume);
        data.VolumeSFX = volume;
        SaveSoon();
    }

    /// <summary>Applies a volume without remembering it.</summary>
    public void SetVolumeBGM(float volume)
    {
        EnableBGM = volume > Silence;
        soundSystem.Device.Music.Decibels = ToDecibels(volume);
    }

    /// <inheritdoc cref="SetVolumeBGM"/>
    public void SetVolumeSFX(float volume)
    {
        EnableSFX = volume > Silence;
        soundSystem.Device.Effects.Decibels = ToDecibels(volume);
    }

    protected override void OnDispose() => Save();

    private static float ToDecibels(float volume) => 20 * MathF.Log10(MathF.Max(0, volume));

    /// <summary>A slider changes a volume every frame, and writing a file may take longer than one.</summary>
    private void SaveSoon()
    {
        isSaved = false;
        changes.OnNext(Unit.Default);
    }

    /// <summary>The model's end waits for a write that is under way.</summary>
    private void Save()
    {
        lock (changes)
        {
            if (isSaved)
                return;

            isSaved = true;
            cacheFileReference.Write(data);
        }
    }

    /// <summary>What the file holds.</summary>
    public sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        private float volumeBGM = 1;
        private float volumeSFX = 1;

        public float VolumeBGM
        {
            get => volumeBGM;
            set => volumeBGM = value;
        }

        public float VolumeSFX
        {
            get => volumeSFX;
            set => volumeSFX = value;
        }

        public void UpdateFromJson(JsonData? json)
        {
            json?.TryGetFloat("bgm_vol", ref volumeBGM);
            json?.TryGetFloat("sfx_vol", ref volumeSFX);
        }

        public JsonData ToJsonData() => new() { ["bgm_vol"] = VolumeBGM, ["sfx_vol"] = VolumeSFX };
    }
}
