namespace Vorn.Tiel.Platform.Layouts;

/// <content>What is there to be looked at.</content>
internal static partial class StandardParts
{
    private const float PictureSize = 84;

    private static void DefinePictures(Layouts layouts)
    {
        layouts.DefinePart("picture", Picture);
        layouts.DefinePart("surface", static part => part.Add(new RawImage()));
    }

    private static void Picture(Part part)
    {
        part.Size(PictureSize, PictureSize);
        part.Add(new Image { Sprite = part.Get<Sprite?>("icon", null) });
    }
}
