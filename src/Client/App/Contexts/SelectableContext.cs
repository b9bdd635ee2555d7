namespace Vorn.Tiel;

using Vorn.Tiel.Platform;

/// <summary>Serves its branch of a scene from the first of two contexts that exists, and ends the branch with it.</summary>
public sealed class SelectableContext : HierarchyContext
{
    private Context? context;

    /// <summary>Places in <see cref="Platform.Contexts.Names"/>: the context that is preferred, and the one taken without it.</summary>
    public int ContextIndex1 { get; set; }

    public int ContextIndex2 { get; set; }

    public override Context? GetContext()
    {
        if (context is null && (Stage.Contexts.Find(ContextIndex1) ?? Stage.Contexts.Find(ContextIndex2)) is { } found)
        {
            context = found;
            found.Destroyed += End;
        }

        return context;
    }

    protected override void OnDestroy() => Leave();

    private void End()
    {
        Leave();
        Object.Destroy();
    }

    private void Leave()
    {
        if (context != null)
            context.Destroyed -= End;
    }
}
