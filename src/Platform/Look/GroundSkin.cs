namespace Vorn.Tiel.Platform.Look;

using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;

/// <summary>The colours of one side of a battle's ground. <c>content/looks/grounds.txt</c> has all that can be had.</summary>
public sealed record GroundSkin(Hue Hue)
{
    private static readonly Lazy<Dictionary<string, GroundSkin>> All = new(static () =>
        File.ReadLines(Path.Join(AppContext.BaseDirectory, "content", "looks", "grounds.txt"))
            .Select(static line => line.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            .Where(static words => words.Length == 2)
            .ToDictionary(static words => words[0], static words => Read(words[1].Split('/')))
    );

    public static GroundSkin? Find(string key) => All.Value.GetValueOrDefault(key);

    private static GroundSkin Read(string[] colours)
    {
        var c = Array.ConvertAll(colours, static text => uint.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture));
        return new GroundSkin(new Hue(c[0], c[1], c[2], c[3]));
    }
}
