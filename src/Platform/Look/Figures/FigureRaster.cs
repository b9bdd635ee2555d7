namespace Vorn.Tiel.Platform.Look;

using System;
using System.Buffers;
using System.Collections.Generic;
using System.Numerics;
using System.Runtime.InteropServices;
using System.Threading.Tasks;
using SkiaSharp;
using Several = System.Numerics.Vector<float>;

/// <summary>
/// Turns posed shapes into a picture: dark line, flat colour, one crisp shade at the lower right, one light at the upper left,
/// and on wish a white die-cut border. Works on tiles, so that each shape costs only where its outline runs.
/// </summary>
internal sealed class FigureRaster
{
    private const int Tile = 8;
    private const int Pixels = Tile * Tile;
    private const float HalfDiagonal = Tile * 0.7072f;
    private const int WorthSplitting = 200_000;

    /// <summary>Away from the light, in figure units.</summary>
    private static readonly Vector2 Shade = new(0.05f, -0.06f);

    /// <summary>Inside flat ovals, such as feet, the outline seems farther away than it is.</summary>
    private const float DepthOfFlatOvals = 1.3f;

    private static readonly Several Steps = new(Count());

    /// <summary>Pictures in the screen's own order of colours are copied several times as fast.</summary>
    private static readonly int RedAt = SKImageInfo.PlatformColorType == SKColorType.Bgra8888 ? 16 : 0;

    private readonly Plan[] plans;
    private readonly float scale;
    private readonly float cut;
    private readonly int left;
    private readonly int top;
    private readonly int width;
    private readonly int height;

    private FigureRaster(List<Layer> layers, float scale, float line, float cut)
    {
        (this.scale, this.cut) = (scale, cut);
        plans = new Plan[layers.Count];
        var all = Bounds.None;
        for (var i = 0; i < plans.Length; i++)
        {
            plans[i] = new Plan(layers[i], scale, line, cut);
            all |= plans[i].Box;
        }

        left = (int)MathF.Floor(all.Left) - 1;
        top = (int)MathF.Floor(all.Low) - 1;
        width = (int)MathF.Ceiling(all.Right) + 1 - left;
        height = (int)MathF.Ceiling(all.High) + 1 - top;
    }

    /// <param name="scale">Pixels per figure unit.</param>
    /// <param name="line">Width of the dark line in pixels.</param>
    /// <param name="cut">Width of the white border in pixels, 0 for none.</param>
    public static Picture Draw(List<Layer> layers, float scale, float line, float cut) => new FigureRaster(layers, scale, line, cut).Draw();

    private static float[] Count()
    {
        var steps = new float[Several.Count];
        for (var i = 0; i < steps.Length; i++)
            steps[i] = i;
        return steps;
    }

    private Picture Draw()
    {
        var columns = (width + Tile - 1) / Tile;
        var rows = (height + Tile - 1) / Tile;
        var stride = columns * Tile;
        var rented = ArrayPool<uint>.Shared.Rent(stride * rows * Tile);
        var pixels = rented.AsMemory(0, stride * rows * Tile); // it may be twice as long
        pixels.Span.Clear();
        if (width * height > WorthSplitting && !Workshop.IsHere) // there the other threads have pictures of their own
            Parallel.For(0, rows, NewDesk, (row, _, desk) => DrawRow(row, desk), static _ => { });
        else
            for (var (row, desk) = (0, NewDesk()); row < rows; row++)
                DrawRow(row, desk);

        var info = new SKImageInfo(width, height, SKImageInfo.PlatformColorType, SKAlphaType.Premul);
        var image = SKImage.FromPixelCopy(info, MemoryMarshal.AsBytes(pixels.Span), stride * 4);
        ArrayPool<uint>.Shared.Return(rented);
        return new Picture(image, left, top, default);

        Desk NewDesk() => new(new Canvas(), new float[plans.Length * (columns + Several.Count)]);

        Desk DrawRow(int row, Desk desk)
        {
            this.DrawRow(row, columns, desk, pixels.Span.Slice(row * Tile * stride, Tile * stride));
            return desk;
        }
    }

    private void DrawRow(int row, int columns, Desk desk, Span<uint> pixels)
    {
        var (tile, middles) = desk;
        var stride = columns + Several.Count;
        float y = top + row * Tile;
        for (var i = 0; i < plans.Length; i++)
            plans[i].MeasureTiles(left + Tile / 2f, y + Tile / 2f, columns, middles.AsSpan(i * stride, stride));

        for (var column = 0; column < columns; column++)
        {
            float x = left + column * Tile;

            // nothing shows below the foremost shape that covers the whole tile
            var first = plans.Length - 1;
            while (first > 0 && !plans[first].Covers(middles[first * stride + column]))
                first--;

            var isEmpty = true;
            for (var i = first; i < plans.Length; i++)
            {
                if (!plans[i].Touches(x, y, middles[i * stride + column], cut))
                    continue;

                if (isEmpty)
                    tile.Clear();
                isEmpty = false;
                if (plans[i].Covers(middles[i * stride + column]))
                    tile.Fill(plans[i].Flat);
                else
                    plans[i].Draw(tile, x, y);
            }

            if (!isEmpty)
                tile.Write(pixels[(column * Tile)..], columns * Tile, cut);
        }
    }

    /// <summary>What one thread works with: a tile, and the distances of all tiles in its row to all shapes.</summary>
    private sealed record Desk(Canvas Tile, float[] Middles);

    /// <summary>One shape, prepared for this scale. Pixels have y pointing down.</summary>
    private sealed class Plan
    {
        private readonly Distance distance;
        private readonly Matrix3x2 back;
        private readonly float scale;
        private readonly float edge;
        private readonly float gloss;
        private readonly float deep; // beyond it light and shade don't reach
        private readonly Vector2 toShade;
        private readonly Vector2 toLight;
        private readonly Vector3 dark;
        private readonly Vector3 shaded;
        private readonly Vector3 light;

        public Plan(Layer layer, float scale, float line, float cut)
        {
            var patch = layer.Patch;
            var toPixels = Matrix3x2.CreateScale(scale, -scale);
            this.scale = scale;
            distance = patch.Shape.Distance;
            edge = patch.Line / Joint.UsualLine * line;
            gloss = patch.Gloss;
            deep = 1.5f + Shade.Length() * DepthOfFlatOvals * scale * gloss;
            back = Matrix3x2.CreateScale(1 / scale, -1 / scale) * layer.Back;

            // distances are measured in the shape's own space: a wing that spreads stretches its line and border, too
            var (across, up) = (new Vector2(layer.Place.M11, layer.Place.M12), new Vector2(layer.Place.M21, layer.Place.M22));
            var stretch = MathF.Max(1, MathF.Max(across.Length(), up.Length()));
            Box = patch.Shape.Bounds.Through(layer.Place * toPixels).Grow((edge + cut) * stretch + 1);
            toShade = Vector2.TransformNormal(Shade * gloss, layer.Back);
            toLight = Vector2.TransformNormal(Shade * -0.45f, layer.Back);
            Flat = Paint.Vivid(patch.Colour);
            dark = Paint.Mix(Paint.Ink, Flat * 0.25f, 0.25f);
            shaded = Flat * new Vector3(0.82f, 0.75f, 0.86f);
            light = Paint.Mix(Flat, Paint.Mix(Flat, Paint.White, 0.3f), gloss);
        }

        /// <summary>All that it covers, with line and white border, in pixels.</summary>
        public Bounds Box { get; }

        public Vector3 Flat { get; }

        /// <summary>The distance of the middle of each tile in a row.</summary>
        public void MeasureTiles(float x, float y, int columns, Span<float> middles)
        {
            for (var column = 0; column < columns; column += Several.Count)
                At(new Several(x + column * Tile) + Steps * Tile, new Several(y)).CopyTo(middles[column..]);
        }

        public bool Touches(float x, float y, float middle, float cut) =>
            x < Box.Right && x + Tile > Box.Left && y < Box.High && y + Tile > Box.Low && middle < edge + cut + Tile * 0.8f;

        /// <summary>Whether a tile lies so deep inside that neither outline nor shade reach it.</summary>
        public bool Covers(float middle) => middle < -(HalfDiagonal + deep);

        public void Draw(Canvas tile, float left, float top)
        {
            for (var i = 0; i < Pixels; i += Several.Count)
            {
                var x = new Several(left + i % Tile + 0.5f) + Steps;
                var y = new Several(top + i / Tile + 0.5f);
                var d = At(x, y);
                tile.Approach(i, d - new Several(edge));
                var filled = Cover(-d);
                if (edge > 0 && filled != Several.One && Cover(new Several(edge) - d) is var lined && lined != Several.Zero)
                    tile.Put(i, dark, lined);

                if (filled == Several.Zero)
                    continue;

                if (gloss <= 0 || Vector.LessThanAll(d, new Several(-deep)))
                {
                    tile.Put(i, Flat, filled);
                    continue;
                }

                tile.Put(i, Flat, light, Cover(At(x, y, toLight)), shaded, Cover(At(x, y, toShade)), filled);
            }
        }

        private Several At(Several x, Several y) => At(x, y, default);

        private Several At(Several x, Several y, Vector2 shift) =>
            distance(
                x * back.M11 + y * back.M21 + new Several(back.M31 + shift.X),
                x * back.M12 + y * back.M22 + new Several(back.M32 + shift.Y)
            ) * scale;

        /// <summary>How much of a pixel lies within a line that runs this far beyond its middle.</summary>
        private static Several Cover(Several inside) => Vector.Min(Vector.Max(inside + new Several(0.5f), Several.Zero), Several.One);
    }

    /// <summary>The colours of one tile, premultiplied, and the distance to the nearest outline.</summary>
    private sealed class Canvas
    {
        private readonly float[] red = new float[Pixels];
        private readonly float[] green = new float[Pixels];
        private readonly float[] blue = new float[Pixels];
        private readonly float[] alpha = new float[Pixels];
        private readonly float[] near = new float[Pixels];

        public void Clear()
        {
            Array.Clear(red);
            Array.Clear(green);
            Array.Clear(blue);
            Array.Clear(alpha);
            Array.Fill(near, float.MaxValue);
        }

        public void Fill(Vector3 colour)
        {
            Array.Fill(red, colour.X);
            Array.Fill(green, colour.Y);
            Array.Fill(blue, colour.Z);
            Array.Fill(alpha, 1);
        }

        public void Approach(int i, Several distance) => Vector.Min(new Several(near, i), distance).CopyTo(near, i);

        public void Put(int i, Vector3 colour, Several cover)
        {
            Blend(red, i, new Several(colour.X), cover);
            Blend(green, i, new Several(colour.Y), cover);
            Blend(blue, i, new Several(colour.Z), cover);
            Blend(alpha, i, Several.One, cover);
        }

        public void Put(int i, Vector3 flat, Vector3 light, Several lit, Vector3 shade, Several shaded, Several cover)
        {
            Blend(red, i, Mix(flat.X, light.X, lit, shade.X, shaded), cover);
            Blend(green, i, Mix(flat.Y, light.Y, lit, shade.Y, shaded), cover);
            Blend(blue, i, Mix(flat.Z, light.Z, lit, shade.Z, shaded), cover);
            Blend(alpha, i, Several.One, cover);
        }

        public void Write(Span<uint> pixels, int stride, float cut)
        {
            for (var i = 0; i < Pixels; i += Several.Count)
            {
                var a = new Several(alpha, i);
                var white = Several.Zero;
                if (cut > 0)
                {
                    var reach = Vector.Max(new Several(cut + 0.5f) - new Several(near, i), Several.Zero);
                    white = Vector.Min(reach, Several.One) * (Several.One - a);
                }

                var packed =
                    (Bytes(new Several(red, i) + white) << RedAt)
                    | (Bytes(new Several(green, i) + white) << 8)
                    | (Bytes(new Several(blue, i) + white) << (16 - RedAt))
                    | (Bytes(a + white) << 24);
                Vector.AsVectorUInt32(packed).CopyTo(pixels[(i / Tile * stride + i % Tile)..]);
            }
        }

        private static Vector<int> Bytes(Several value) => Vector.ConvertToInt32(Vector.Min(value, Several.One) * 255 + new Several(0.5f));

        private static Several Mix(float flat, float light, Several lit, float shade, Several shaded)
        {
            var c = new Several(flat) + lit * (light - flat);
            return c + (new Several(shade) - c) * shaded;
        }

        private static void Blend(float[] channel, int i, Several value, Several cover)
        {
            var before = new Several(channel, i);
            (before + (value - before) * cover).CopyTo(channel, i);
        }
    }
}
