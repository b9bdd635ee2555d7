namespace Vorn.Tiel.UI.Control;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A part that is switched together with others: lines named "objects" below it in the layout.</summary>
[JoinsParts]
public class ObjectGroup : Component
{
    [Part]
    private readonly SceneObject[]? objects;

    public void SetActive(bool active)
    {
        Object.SetActive(active);
        foreach (var item in objects ?? [])
            item.SetActiveIfNotNull(active);
    }
}

/// <inheritdoc/>
public sealed class GameObjectGroup : ObjectGroup;

/// <inheritdoc/>
public sealed class NodeGroup : ObjectGroup;

public static class ObjectGroupExtension
{
    public static void SetActiveIfNotNull(this ObjectGroup? group, bool active)
    {
        if (group.IsAlive())
            group.SetActive(active);
    }
}
