namespace Vorn.Tiel.Platform.Layouts;

/// <content>What is there to be looked at.</content>
internal static partial class StandardParts
{
    private const float PictureSize = 84;

    private static void DefinePictures(Layouts layouts)
    {
        layouts.DefinePart("picture", Picture);
        layouts.DefinePart("figure", static part => Figure(part, FigureLooks.Sticker, 300, 340));
        layouts.DefinePart("card", static part => Figure(part, FigureLooks.Card, 140, 170));
        layouts.DefinePart("portrait", static part => Figure(part, FigureLooks.Portrait, 92, 92));
        layouts.DefinePart("art", static part => Figure(part, FigureLooks.Art, Extent.Fill(), 190));
        layouts.DefinePart("trophy", static part => Figure(part, FigureLooks.Trophy, 472, 1000));
        layouts.DefinePart("confetti", static part => part.Add(new Confetti()));
        layouts.DefinePart("sparks", static part => part.Add(new Sparks()));
        layouts.DefinePart("surface", static part => part.Add(new RawImage()));
    }

    private static void Picture(Part part)
    {
        part.Size(PictureSize, PictureSize);
        part.Add(new Image { Sprite = part.Get<Sprite?>("icon", null) });
    }

    private static void Figure(Part part, FigureLooks looks, Extent width, Extent height)
    {
        part.Size(width, height);
        part.Add(new FigureView { Looks = looks });
    }
}
