namespace Vorn.Tiel.Platform.Look;

using Vorn.Tiel.Platform.Text;

/// <content>Letters. A text that stays the same is laid out once.</content>
public sealed partial class Pen
{
    /// <summary>
    /// One line; y is the middle of its capitals. With a width it is made to fit, and cut where even small letters don't.
    /// Returns the width it takes.
    /// </summary>
    public float Text(string text, float x, float y, TextStyle style, HorizontalAlign align = HorizontalAlign.Left, float width = 0)
    {
        if (text.Length == 0)
            return 0;

        var block = TextBlock.Of(text, style, new TextLimits(width, Align: align, Stand: VerticalAlign.Middle));
        Draw(block, x - width * (int)align / 2, y);
        return block.Width;
    }

    public void Draw(TextBlock block, float x, float y) => block.Draw(Surface, x, y, Multiply, IsGrey);
}
