namespace Vorn.Tiel;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using Vorn.Tiel.Platform;

/// <summary>Taps, drags, presses keys and types without looking, as a child or a cat would. The same seed does the same.</summary>
internal sealed class RandomHand(Stage stage, Hand hand, int seed)
{
    private const int Remembered = 12;
    private const int MostCompared = 12;

    private static readonly string[] Texts =
    [
        "a",
        "Juno",
        "  ",
        "한글 이름",
        "👾👑",
        "<b>'{0}\\",
        "0",
        "-1",
        new('W', 60),
        "#00000001",
        "WELCOME",
    ];
    private static readonly Key[] Keys = [Key.Escape, Key.Escape, Key.Enter, Key.Backspace, Key.Left, Key.Tab, Key.Delete, Key.End];

    private readonly Random random = new(seed);
    private readonly Queue<string> last = [];
    private readonly Dictionary<string, int> presses = [];

    /// <summary>The last things it did, for whoever wants to know what has led to a fault.</summary>
    public string Trail => string.Join("; ", last);

    /// <returns>How many frames to wait before the next input.</returns>
    public int Act()
    {
        if (stage.Focus.Target is { } field && random.Next(2) == 0)
            Type(field);
        else
            switch (random.Next(20))
            {
                case < 11:
                    TapSomething();
                    break;
                case < 14:
                    Tap(AnyPlace());
                    break;
                case < 18:
                    Drag(AnyPlace(), AnyPlace());
                    break;
                default:
                    Press(Keys[random.Next(Keys.Length)]);
                    break;
            }

        return random.Next(10) == 0 ? random.Next(90) : random.Next(12);
    }

    /// <summary>What can be pressed is hit more often than chance would, and most of all what was pressed least: so it gets everywhere.</summary>
    private void TapSomething()
    {
        var parts = hand.Parts.Where(static part => part.Object.GetComponent<IPressTarget>() != null).ToArray();
        random.Shuffle(parts);
        var places = parts
            .Select(part => (Name: GetPath(part.Transform), IsThere: hand.IsOnTop(part, out var at), At: at))
            .Where(static place => place.IsThere)
            .Take(MostCompared)
            .ToArray();
        if (places.Length == 0)
        {
            Tap(AnyPlace());
            return;
        }

        var next = places.MinBy(place => presses.GetValueOrDefault(place.Name));
        presses[next.Name] = presses.GetValueOrDefault(next.Name) + 1;
        Tap(next.At);
    }

    /// <summary>The same for all places of a list.</summary>
    private static string GetPath(Transform? part) => part == null ? "" : $"{GetPath(part.Parent)}/{part.Object.Name}";

    private Vector2 AnyPlace() => new Vector2(random.NextSingle(), random.NextSingle()) * stage.Canvases.Size;

    private void Tap(Vector2 at)
    {
        var times = random.Next(4) == 0 ? 2 : 1;
        Remember($"click {at.X:F0} {at.Y:F0} ({stage.Canvases.Pick(at)?.Object.Name}){(times > 1 ? " twice" : "")}");
        for (var i = 0; i < times; i++)
            hand.Tap(at);
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        Remember($"drag {from.X:F0} {from.Y:F0} {to.X:F0} {to.Y:F0}");
        hand.Drag(from, to);
    }

    private void Type(ITextTarget field)
    {
        var text = Texts[random.Next(Texts.Length)];
        Remember($"text {text}");
        field.OnText(text);
    }

    private void Press(Key key)
    {
        Remember($"key {key}");
        if (stage.Focus.Target?.OnKey(key, KeyModifiers.None) != true && key == Key.Escape)
            stage.PressBack();
    }

    private void Remember(string what)
    {
        if (last.Count == Remembered)
            last.Dequeue();
        last.Enqueue(what);
    }
}
