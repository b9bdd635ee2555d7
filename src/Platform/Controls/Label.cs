namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Numerics;
using SkiaSharp;
using Vorn.Tiel.Platform.Look;
using Vorn.Tiel.Platform.Text;

/// <summary>
/// Letters on a canvas: a name, an amount, a text of several lines. They stand in their area as it stands in its parent, take
/// the colour that suits what is below them, and get smaller before they are cut. Numbers never are.
/// </summary>
public sealed partial class Label : Graphic, IMeasured
{
    private string letters = "";
    private bool hasTags;
    private TextBlock? block;
    private (TextBlock Whole, int Letters, TextBlock Beginning) typed;
    private string language = "";
    private Vector2 align;
    private (float Width, Vector2 Size) wanted;

    /// <summary>How much smaller than wished the letters are for the sake of others beside them.</summary>
    private float evenScale = 1;

    /// <summary>What shows, letter by letter, whoever wrote it.</summary>
    public string Text
    {
        get => letters;
        set => Write(value, false);
    }

    /// <summary>The same for a text of the game's own, in which tags for colours, sizes and signs count.</summary>
    public Markup Markup
    {
        get => new(hasTags ? letters : Markup.Escape(letters));
        set => Write(value.Text, true);
    }

    public Face Face
    {
        get;
        set => Change(ref field, value);
    }

    public float Size
    {
        get;
        set => Change(ref field, value);
    } = Theme.Body;

    /// <summary>Width of the dark outline, for letters on pictures.</summary>
    public float Edge
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>A sign in front of the text.</summary>
    public Icon? Icon
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>Whether it may take several lines.</summary>
    public bool Wraps
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>0 for as many as there is room for.</summary>
    public int MostLines
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>How small the letters may get before the text is cut: 1 keeps their size, 0 stands for two thirds.</summary>
    public float SmallestScale
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>How many letters show, from the first on: for texts that are typed out. They stand where they stay.</summary>
    public int ShownLetters { get; set; } = int.MaxValue;

    /// <summary>The colour of the letters; without one it suits the ground.</summary>
    public SKColor? Ink { get; set; }

    /// <summary>Said in passing: the ground's second colour.</summary>
    public bool IsQuiet { get; set; }

    /// <summary>Whether its last letters are missing, for want of room.</summary>
    public bool IsCut => block is { IsCut: true };

    /// <summary>How much smaller than wished the letters have to be to have room. What a number needs beyond that is its own affair.</summary>
    internal float OwnScale => Text.Length == 0 || Area.Room.Width < 1 ? 1 : MathF.Max(Lay(GetLimits()).Scale, Smallest);

    private float Smallest => SmallestScale > 0 ? SmallestScale : TextBlock.UsualSmallestScale;

    /// <summary>The size that the text takes when no more than this width is there.</summary>
    public Vector2 Measure(float width)
    {
        if (Text.Length == 0 && Icon is null)
        {
            wanted = (width, new Vector2(0, Size * TextStyle.Leading));
            return wanted.Size;
        }

        if (IsNumber)
        {
            wanted = (width, new Vector2(Math.Min(width, MeasureNumber()), Size * TextStyle.Leading));
            return wanted.Size;
        }

        var laid = Lay(new TextLimits(Wraps && float.IsFinite(width) ? width : 0, 0, Wraps, MostLines: MostLines, HasTags: hasTags));
        wanted = (width, new Vector2(Math.Min(width, laid.Width + 0.5f), laid.Height));
        return wanted.Size;
    }

    public override void Draw(Painter painter)
    {
        if (Text.Length == 0 && Icon is null)
            return;

        var room = Area.Room;
        if (room.Width < 1)
            return;

        if (IsNumber && ShownLetters >= Text.Length)
        {
            DrawNumber(painter, room);
            return;
        }

        if (block is null || align != Area.Align || language != Fonts.Language)
        {
            (align, language) = (Area.Align, Fonts.Language);
            evenScale = Wraps || IsNumber ? 1 : Object.GetComponentInParent<EvenLetters>()?.FindScale(this) ?? 1;
            block = evenScale < 1 ? LayEvenly() : Lay(GetLimits());
        }

        if (ShownLetters >= block.Length)
            Draw(painter, block, room);
        else if (ShownLetters > 0)
            Draw(painter, Beginning(block), room);
    }

    protected internal override void OnResized() => block = null;

    /// <summary>While it was away, its neighbours may have changed their size.</summary>
    protected override void OnEnable()
    {
        base.OnEnable();
        if (block != null && !Wraps && !IsNumber && Object.GetComponentInParent<EvenLetters>() != null)
            block = null;
    }

    /// <summary>Whether it is a caption of the same kind.</summary>
    internal bool IsLike(Label other) =>
        (Face, Size, Edge, Wraps, IsNumber) == (other.Face, other.Size, other.Edge, other.Wraps, other.IsNumber);

    /// <summary>Stands in this size from the next frame on.</summary>
    internal void StandIn(float scale)
    {
        if (evenScale != scale)
            block = null;
    }

    private void Draw(Painter painter, TextBlock text, SKRect room) =>
        text.Draw(painter.Surface, room.Left, room.Top, InkOn(painter), painter.Pen.Multiply, painter.Pen.IsGrey);

    private TextBlock Beginning(TextBlock whole)
    {
        if (typed.Whole != whole || typed.Letters != ShownLetters)
            typed = (whole, ShownLetters, whole.Beginning(ShownLetters));
        return typed.Beginning;
    }

    private SKColor InkOn(Painter painter) =>
        Ink
        ?? (
            IsQuiet ? painter.QuietInk
            : Size < Theme.LeastWhite && Edge == 0 ? painter.SmallInk
            : painter.Ink
        );

    private TextLimits GetLimits() =>
        new(
            Area.Room.Width,
            Area.Room.Height,
            Wraps,
            (HorizontalAlign)(int)(Area.Align.X * 2),
            (VerticalAlign)(int)(Area.Align.Y * 2),
            MostLines,
            SmallestScale,
            hasTags
        );

    /// <summary>Smaller from the outset. What is cut then would have been cut at its own smallest size, too.</summary>
    private TextBlock LayEvenly()
    {
        const float rounding = 0.98f;
        return Lay(GetLimits() with { SmallestScale = MathF.Min(Smallest / evenScale, rounding) }, evenScale);
    }

    private TextBlock Lay(TextLimits limits, float scale = 1)
    {
        var shown = letters;
        if (Icon != null)
        {
            shown = $"<sprite name={Icon.Name}>{(shown.Length > 0 ? " " : "")}{Markup}";
            limits = limits with { HasTags = true };
        }

        return TextBlock.Of(shown, new TextStyle(Size * scale, SKColors.White, Face, Edge * scale), limits);
    }

    private void Write(string text, bool mayHaveTags)
    {
        Change(ref hasTags, mayHaveTags && Markup.HasTags(text));
        Change(ref letters, text);
    }

    /// <summary>A count that runs needs no new layout as long as it takes the same room.</summary>
    private void Change<T>(ref T place, T value)
    {
        if (EqualityComparer<T>.Default.Equals(place, value))
            return;

        place = value;
        block = null;
        isNumber = null;
        if (Object is null || !Area.FollowsContent)
            return;

        var before = wanted;
        if (before.Width == 0 || !Area.IsSameSize(before.Size, Measure(before.Width)))
            Area.Invalidate();
    }
}
