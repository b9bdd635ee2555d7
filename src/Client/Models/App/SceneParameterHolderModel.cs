namespace Vorn.Tiel.Model;

/// <summary>Carries what one scene leaves for the next. The next one takes it and empties the holder.</summary>
public sealed class SceneParameterHolderModel : ModelBase
{
    public InGameSceneParameter? InGameSceneParameter { get; private set; }

    public OutGameSceneParameter? OutGameSceneParameter { get; private set; }

    public InGameSceneParameter GetOrCreateInGameSceneParameter() => InGameSceneParameter ??= new InGameSceneParameter();

    public OutGameSceneParameter GetOrCreateOutGameSceneParameter() => OutGameSceneParameter ??= new OutGameSceneParameter();

    /// <summary>Forgets both. Whoever has taken them owns them.</summary>
    public void Flush() => (InGameSceneParameter, OutGameSceneParameter) = (null, null);

    protected override void OnDispose()
    {
        InGameSceneParameter?.Dispose();
        OutGameSceneParameter?.Dispose();
        Flush();
    }
}
