namespace Vorn.Tiel;

using Vorn.Tiel.Platform;

public static class EngineExtensions
{
    /// <summary>Names from the root down, for log lines: <c>/Root/Panel/Button</c>.</summary>
    public static string GetHierarchyTransformPath(this Transform transform)
    {
        var path = "";
        for (var at = transform; at != null; at = at.Parent)
            path = $"/{at.Object.Name}{path}";
        return path;
    }

    /// <summary>The path of the component's object and the component's class.</summary>
    public static string GetHierarchyPath(this Component component) =>
        $"{component.Transform.GetHierarchyTransformPath()}/{component.GetType().FullName}";

    /// <summary>Where a value lies between two others: 0 at the first, 1 at the second, more beyond.</summary>
    public static float InverseLerpUnClamped(float from, float to, float value) => to == from ? 0 : (value - from) / (to - from);
}
