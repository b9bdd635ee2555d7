namespace Vorn.Tiel.Effects;

using Vorn.Tiel.Platform;

/// <summary>One effect that an object can play, as its template lists it.</summary>
public class VFXData
{
    private int assetId;

    public string id = "";

    /// <summary>The asset's key, when <see cref="asset"/> isn't set.</summary>
    public string? templateAsset;

    /// <summary>Whether the effect follows its anchor; otherwise it only starts there.</summary>
    public bool sync;

    /// <summary>Takes the place of the anchor when the effect plays on the player's own object.</summary>
    public SceneObject? customAnchor;

    /// <summary>So many metres around it no other one with this value begins for a moment: where all aim at one place, it stays seen. 0 for none.</summary>
    public float room;

    /// <summary>Ends with the player even when nobody holds it.</summary>
    public bool stateBound;

    /// <summary>Added to what every play asks for.</summary>
    public VFXPlayerParam param;
    public AssetReference? asset;

    public AnchorType AnchorType { get; set; }

    /// <summary>Empty when it names no asset.</summary>
    public string AssetKey => asset?.Key ?? templateAsset ?? "";

    /// <summary>The same for all entries that play one asset, never 0.</summary>
    public int AssetId => assetId != 0 ? assetId : assetId = Animator.Hash(AssetKey);

    /// <summary>Whether the entry is found by its id; others are chosen by a card or a buff.</summary>
    public virtual bool UseId => true;
}
