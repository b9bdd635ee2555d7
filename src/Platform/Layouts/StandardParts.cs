namespace Vorn.Tiel.Platform.Layouts;

using Vorn.Tiel.Platform.Look;

/// <summary>The parts that all layouts are put together from. What they look like, and how large they are, follows from their kind.</summary>
internal static partial class StandardParts
{
    public static void Define(Layouts layouts)
    {
        DefineFrames(layouts);
        DefineGrounds(layouts);
        DefineTexts(layouts);
        DefineControls(layouts);
        DefinePictures(layouts);
    }

    private static void Size(this Part part, Extent width, Extent height) => (part.Area.Width, part.Area.Height) = (width, height);

    private static T Add<T>(this Part part, T component)
        where T : Component => part.Object.AddComponent(component);

    private static SceneObject AddInside(this SceneObject into, string name, Extent width, Extent height)
    {
        var made = SceneObject.OnCanvas(name, into.Transform);
        (made.Area.Width, made.Area.Height) = (width, height);
        return made;
    }

    private static Hue? Hue(this Part part) => part.Has("hue") ? part.Get("hue", Theme.Plain) : null;
}
