namespace Vorn.Tiel.Platform;

/// <summary>Keeps what is in it clear of cameras, round corners and bars of the system.</summary>
public sealed class SafeArea : Component, IFrameStep
{
    private Edges own;
    private Edges kept;

    void IFrameStep.OnFrame() => Keep();

    protected override void OnWake()
    {
        own = Area.Padding;
        Keep();
    }

    private void Keep()
    {
        var safe = Stage.Canvases.SafeEdges;
        if (safe == kept)
            return;

        kept = safe;
        Area.Padding = new Edges(own.Left + safe.Left, own.Top + safe.Top, own.Right + safe.Right, own.Bottom + safe.Bottom);
    }
}
