namespace Vorn.Tiel.Platform.Text;

using System;
using System.Collections.Generic;
using System.Text.RegularExpressions;

/// <content>Breaking into lines, shrinking and cutting. Words may lose their end, numbers never do.</content>
public sealed partial class TextBlock
{
    internal const float UsualSmallestScale = 2f / 3;
    private const float TooSmall = 0.1f;
    private const string Ellipsis = "…";

    /// <summary>Whole phrases are easier to read, but never worth smaller letters.</summary>
    private bool keepsPhrases;

    private int MostLines => limits.MostLines > 0 ? limits.MostLines : int.MaxValue;

    private List<Line> Fit()
    {
        var smallest = limits.SmallestScale > 0 ? Math.Min(limits.SmallestScale, 1) : UsualSmallestScale;
        keepsPhrases = limits.Wraps && LineBreaks.HasPhrases(letters);
        var found = Break(1, out var fits);
        if (!fits && keepsPhrases)
        {
            keepsPhrases = false;
            found = Break(1, out fits);
        }

        if (!fits && smallest < 1)
            found = Shrink(smallest, 1, out fits);
        if (!fits)
            found = smallest < 1 ? CutWords(found) : Cut(found);
        else if (found.Count > 1 && limits.Align == HorizontalAlign.Centre)
            found = Balance(found.Count);
        Place(found);
        return found;
    }

    /// <summary>The largest scale at which everything has room, or the smallest one allowed.</summary>
    private List<Line> Shrink(float smallest, float tooLarge, out bool fits)
    {
        Scale = smallest;
        var best = Break(smallest, out fits);
        if (!fits)
            return best;

        for (var i = 0; i < 7; i++)
        {
            var middle = (Scale + tooLarge) / 2;
            var lines = Break(middle, out var works);
            if (works)
                (best, Scale) = (lines, middle);
            else
                tooLarge = middle;
        }

        return best;
    }

    /// <summary>Centred lines look best when they are about equally long.</summary>
    private List<Line> Balance(int count)
    {
        var narrow = limits.Width / 2;
        var wide = limits.Width;
        for (var i = 0; i < 6; i++)
        {
            var middle = (narrow + wide) / 2;
            if (Break(Scale, out var fits, middle).Count <= count && fits)
                wide = middle;
            else
                narrow = middle;
        }

        return Break(Scale, out _, wide);
    }

    private List<Line> Break(float scale, out bool fits) => Break(scale, out fits, limits.Width);

    private List<Line> Break(float scale, out bool fits, float width)
    {
        var room = width > 0 ? width / scale + 0.01f : float.MaxValue;
        var found = new List<Line>();
        fits = true;
        float height = 0;
        for (var start = 0; start <= letters.Length; )
        {
            var end = Next(start, limits.Wraps ? room : float.MaxValue, out var isForced);
            var shown = end;
            while (shown > start && (letters[shown - 1] == '\n' || (end < letters.Length && IsBlank(letters[shown - 1]))))
                shown--;
            var tail = shown > start && shown < letters.Length && letters[shown - 1] == LineBreaks.SoftHyphen ? "-" : "";
            var line = new Line(start, shown, 0, height, edges[shown] - edges[start], SizeOf(start, end), tail);
            found.Add(line);
            height += line.Size * TextStyle.Leading;
            fits &= !isForced && line.Width <= room;
            if (end == letters.Length && !(end > start && letters[end - 1] == '\n'))
                break;

            start = end;
            if (start == letters.Length)
            {
                found.Add(new Line(start, start, 0, height, 0, SizeOf(start, start)));
                height += found[^1].Size * TextStyle.Leading;
                break;
            }
        }

        // the leading above the first and below the last line may stand out of the box
        var spare = found[^1].Size * (TextStyle.Leading - 1);
        fits &= found.Count <= MostLines && (limits.Height <= 0 || (height - spare) * scale <= limits.Height + 0.01f);
        return found;
    }

    /// <summary>Where the line that starts here ends: the start of the next one, or the end of the text.</summary>
    private int Next(int start, float room, out bool isForced)
    {
        isForced = false;
        var best = start;
        for (var i = start + 1; i <= letters.Length; i++)
        {
            if (i < letters.Length && float.IsNaN(edges[i]))
                continue;

            if (!IsBlank(letters[i - 1]) && edges[i] - edges[start] > room)
            {
                if (best > start)
                    return best;

                var before = i - 1;
                while (before > start && float.IsNaN(edges[before]))
                    before--;
                var forced = before > start ? LineBreaks.Force(letters, start, before) : i;
                forced = float.IsNaN(edges[forced]) ? before : forced;
                isForced = keepsPhrases || !LineBreaks.IsHarmless(letters, forced);
                return forced;
            }

            if (letters[i - 1] == '\n')
                return i;

            if (i < letters.Length && (keepsPhrases ? LineBreaks.MayStartPhrase(letters, i) : LineBreaks.MayStart(letters, i)))
                best = i;
        }

        return letters.Length;
    }

    private static bool IsBlank(char c) => c is ' ' or '\n' or '\u200B' or '\u3000';

    /// <summary>The largest letters between two characters.</summary>
    private float SizeOf(int start, int end)
    {
        if (passages.Length <= 1)
            return style.Size;

        float largest = 0;
        for (var i = 0; i < passages.Length; i++)
            if (starts[i] < Math.Max(end, start + 1) && starts[i] + passages[i].Text.Length > start)
                largest = Math.Max(largest, passages[i].Size);
        return largest > 0 ? largest : style.Size;
    }

    /// <summary>A number without its end would be another number: rather than lose one, the text goes on shrinking.</summary>
    private List<Line> CutWords(List<Line> found)
    {
        var smallest = Scale;
        var cut = Cut([.. found]);
        if (!LosesNumber(cut))
            return cut;

        var whole = Shrink(TooSmall, smallest, out var fits);
        IsCut = !fits;
        if (fits)
            return whole;

        Scale = smallest;
        return cut;
    }

    private bool LosesNumber(List<Line> shown)
    {
        foreach (var number in NumberAndUnit().EnumerateMatches(letters))
            for (var i = 0; i < shown.Count; i++)
            {
                var from = Math.Max(number.Index, shown[i].End);
                var to = Math.Min(number.Index + number.Length, i + 1 < shown.Count ? shown[i + 1].Start : letters.Length);
                if (from < to && !letters.AsSpan(from, to - from).IsWhiteSpace())
                    return true;
            }

        return false;
    }

    /// <summary>"12,000", "3h", "x5", or with the word behind it: "3 min".</summary>
    [GeneratedRegex(@"\d\S*(\s+\S+)?")]
    private static partial Regex NumberAndUnit();

    /// <summary>Drops the lines without room and ends the last one, or each that is too wide, with an ellipsis.</summary>
    private List<Line> Cut(List<Line> found)
    {
        var most = MostLines;
        if (limits.Height > 0)
        {
            var room = limits.Height / Scale;
            var fitting = found.FindIndex(l => l.Top + l.Size > room + 0.01f);
            if (fitting >= 0)
                most = Math.Min(most, Math.Max(1, fitting));
        }

        var hasMore = found.Count > most;
        if (hasMore)
            found.RemoveRange(most, found.Count - most);

        for (var i = 0; i < found.Count; i++)
        {
            var isLast = hasMore && i == found.Count - 1;
            if (isLast || (limits.Width > 0 && found[i].Width * Scale > limits.Width + 0.01f))
                found[i] = EndEarly(found[i]);
        }

        return found;
    }

    private Line EndEarly(Line line)
    {
        IsCut = true;
        var room = limits.Width > 0 ? limits.Width / Scale - ShapedText.Of(Ellipsis, style.Face).Edges[^1] * line.Size : float.MaxValue;
        var end = line.End;
        while (
            end > line.Start + 1
            && (float.IsNaN(edges[end]) || edges[end] - edges[line.Start] > room || letters[end - 1] is ' ' or '.' or ',')
        )
            end--;
        return line with { End = end, Width = edges[end] - edges[line.Start], Tail = Ellipsis };
    }

    /// <summary>Aligns the lines and turns their measures into pixels as drawn.</summary>
    private void Place(List<Line> found)
    {
        float top = 0;
        for (var i = 0; i < found.Count; i++)
        {
            var line = found[i];
            var tail = line.Tail.Length > 0 ? ShapedText.Of(line.Tail, style.Face).Edges[^1] * line.Size : 0;
            var width = (line.Width + tail) * Scale;
            var size = line.Size * Scale;
            found[i] = line with { Left = (limits.Width - width) * (int)limits.Align / 2, Top = top, Width = width, Size = size };
            Width = Math.Max(Width, width);
            top += size * TextStyle.Leading;
        }

        Height = top;
        var free = limits.Height - Height;
        var down = limits.Height > 0 && free < 0 ? free / 2 : free * (int)limits.Stand / 2;
        if (down != 0)
            for (var i = 0; i < found.Count; i++)
                found[i] = found[i] with { Top = found[i].Top + down };
    }
}
