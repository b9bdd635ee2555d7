namespace Vorn.Tiel;

using Vorn.Tiel.Platform;

/// <summary>Serves a branch that outlives scenes. Without it the scene in which a part first wakes would take that part along.</summary>
internal sealed class LastingContext(Context context) : HierarchyContext
{
    public override Context GetContext() => context;
}
