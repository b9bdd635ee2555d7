namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Globalization;
using SkiaSharp;

/// <summary>
/// Plays the game without a player: "wait 30; click 270 904; key Escape; shot out.png; quit". Places are units of the portrait
/// screen, whatever the size of the window.
/// </summary>
public sealed class InputScript
{
    private const int DragFrames = 12;

    private static readonly Dictionary<string, string> Usages = new()
    {
        ["wait"] = "wait FRAMES",
        ["click"] = "click X Y",
        ["drag"] = "drag FROM_X FROM_Y TO_X TO_Y [FRAMES]",
        ["down"] = "down X Y",
        ["move"] = "move X Y",
        ["up"] = "up X Y",
        ["wheel"] = "wheel X Y NOTCHES",
        ["key"] = "key NAME, with a name like Escape, Enter, F1 or A",
        ["text"] = "text CHARACTERS",
        ["shot"] = "shot FILE.png",
        ["do"] = "do WHAT, a word alone lists what the scene can do",
        ["quit"] = "quit",
    };

    private readonly Action<string>? deed;

    /// <summary>What happens after each frame.</summary>
    private readonly Queue<Action<IDisplay>?> frames = new();

    /// <param name="text">The commands.</param>
    /// <param name="deed">Does what no player could.</param>
    /// <exception cref="FormatException">Names the command that is wrong and what was expected.</exception>
    public InputScript(string text, Action<string>? deed = null)
    {
        this.deed = deed;
        foreach (var command in text.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
            Add(command);
    }

    public bool IsOver => frames.Count == 0;

    /// <summary>To be called once per frame, when it is drawn but not yet shown.</summary>
    public void Play(IDisplay display)
    {
        if (frames.TryDequeue(out var next))
            next?.Invoke(display);
    }

    private void Add(string command)
    {
        string name = command.Split(' ')[0],
            rest = command[name.Length..].Trim();
        switch (name, ReadNumbers(rest))
        {
            case ("wait", [>= 0 and var count]):
                for (var i = 0; i < count; i++)
                    frames.Enqueue(null);
                break;
            case ("click", [var x, var y]):
                Add(InputKind.PointerDown, x, y);
                Add(InputKind.PointerUp, x, y);
                break;
            case ("drag", [var x, var y, var toX, var toY]):
                AddDrag(x, y, toX, toY, DragFrames);
                break;
            case ("drag", [var x, var y, var toX, var toY, >= 1 and var count]):
                AddDrag(x, y, toX, toY, (int)count);
                break;
            case ("down", [var x, var y]):
                Add(InputKind.PointerDown, x, y);
                break;
            case ("move", [var x, var y]):
                Add(InputKind.PointerMove, x, y);
                break;
            case ("up", [var x, var y]):
                Add(InputKind.PointerUp, x, y);
                break;
            case ("wheel", [var x, var y, var notches]):
                Add(InputKind.Wheel, x, y, notches);
                break;
            case ("key", null) when Enum.TryParse(rest, true, out Key key) && key != Key.None:
                frames.Enqueue(display => display.Input.Add(new InputEvent(InputKind.KeyDown) { Key = key }));
                frames.Enqueue(display => display.Input.Add(new InputEvent(InputKind.KeyUp) { Key = key }));
                break;
            case ("text", _) when rest.Length > 0:
                frames.Enqueue(display => display.Input.Add(new InputEvent(InputKind.Text) { Text = rest }));
                break;
            case ("shot", _) when rest.Length > 0:
                frames.Enqueue(display => display.Save(rest));
                break;
            case ("do", _) when deed != null:
                frames.Enqueue(_ => deed(rest));
                break;
            case ("quit", []):
                frames.Enqueue(display => display.Input.Add(new InputEvent(InputKind.Quit)));
                break;
            default:
                var expected = Usages.TryGetValue(name, out var usage) ? usage : "one of " + string.Join(", ", Usages.Keys);
                throw new FormatException($"The script's command \"{command}\" is wrong. Expected: {expected}.");
        }
    }

    private void AddDrag(float x, float y, float toX, float toY, int count)
    {
        Add(InputKind.PointerDown, x, y);
        for (var i = 1; i <= count; i++)
            Add(InputKind.PointerMove, x + (toX - x) * i / count, y + (toY - y) * i / count);
        Add(InputKind.PointerUp, toX, toY);
    }

    private void Add(InputKind kind, float x, float y, float notches = 0) =>
        frames.Enqueue(display =>
        {
            var place = Viewport.Fit(display.PixelWidth, display.PixelHeight).ToPixels(new SKPoint(x, y));
            display.Input.Add(InputEvent.Pointer(kind, place) with { Scroll = new SKPoint(0, notches) });
        });

    /// <summary>None if there are other words among them.</summary>
    private static float[]? ReadNumbers(string text)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
            if (!float.TryParse(words[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]) || !float.IsFinite(numbers[i]))
                return null;
        return numbers;
    }
}
