namespace Vorn.Tiel.Model;

using R3;
using Vorn.CommonData;
using Vorn.CommonData.Json;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;

/// <summary>How much the game may ask of this device. The player's choice is remembered.</summary>
public interface IGraphicOptionController
{
    int FrameRate { get; }

    ERenderingQualityLevel RenderingQualityLevel { get; }

    /// <summary>Whether characters move in menus.</summary>
    ReadOnlyReactiveProperty<bool> EnableCharacterView { get; }

    /// <summary>Whether gains of mana are shown over the units.</summary>
    bool EnableManaVfx { get; }

    void ChangeFrameRate(int frameRate);

    void ChangeRenderingQualityLevel(ERenderingQualityLevel level);

    void ChangeEnableCharacterView(bool enable);

    void ChangeEnableManaVfx(bool enable);
}

/// <inheritdoc cref="IGraphicOptionController"/>
public sealed class GraphicOptionController : ModelBase, IGraphicOptionController
{
    private readonly PerformanceSetting performanceSetting;
    private readonly Data data = new();
    private readonly ReactiveProperty<bool> enableCharacterView;
    private readonly JsonCacheFileReference cacheFileReference;

    public GraphicOptionController(PerformanceSetting performanceSetting, UserFolder userFolder)
    {
        this.performanceSetting = performanceSetting;
        cacheFileReference = new JsonCacheFileReference(userFolder.Path, 0, "option_graphic"); // one for all players of this device
        cacheFileReference.ToObject(data);
        enableCharacterView = new ReactiveProperty<bool>(data.EnableCharacterView).AddToModel(this);
        Apply();
    }

    public int FrameRate => data.FrameRate;

    public ERenderingQualityLevel RenderingQualityLevel => (ERenderingQualityLevel)data.QualityLevel;

    public ReadOnlyReactiveProperty<bool> EnableCharacterView => enableCharacterView;

    public bool EnableManaVfx => data.EnableManaVfx;

    public void ChangeFrameRate(int frameRate)
    {
        data.FrameRate = frameRate;
        Save();
    }

    public void ChangeRenderingQualityLevel(ERenderingQualityLevel level)
    {
        data.QualityLevel = (int)level;
        Save();
    }

    public void ChangeEnableCharacterView(bool enable)
    {
        enableCharacterView.Value = data.EnableCharacterView = enable;
        Save();
    }

    public void ChangeEnableManaVfx(bool enable)
    {
        data.EnableManaVfx = enable;
        Save();
    }

    private void Save()
    {
        Apply();
        cacheFileReference.Write(data);
    }

    private void Apply()
    {
        performanceSetting.SetFrameRate(FrameRate);
        performanceSetting.SetLevel(RenderingQualityLevel);
        performanceSetting.EnableManaVfx = EnableManaVfx;
    }

    /// <summary>What the file holds.</summary>
    private sealed class Data : IUpdatableFromJson, ISavableToJson
    {
        public int FrameRate = 60;
        public int QualityLevel = (int)ERenderingQualityLevel.High;
        public bool EnableCharacterView = true;
        public bool EnableManaVfx = true;

        public void UpdateFromJson(JsonData? json)
        {
            if (json is not { IsObject: true })
                return;

            json.TryGetInt("frame_rate", ref FrameRate);
            json.TryGetInt("quality_level", ref QualityLevel);
            json.TryGetNumericBool("enable_character_view", ref EnableCharacterView);
            json.TryGetNumericBool("enable_mana_vfx", ref EnableManaVfx);
        }

        public JsonData ToJsonData() =>
            new()
            {
                ["frame_rate"] = FrameRate,
                ["quality_level"] = QualityLevel,
                ["enable_character_view"] = EnableCharacterView ? 1 : 0,
                ["enable_mana_vfx"] = EnableManaVfx ? 1 : 0,
            };
    }
}
