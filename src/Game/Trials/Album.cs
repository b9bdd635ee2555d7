namespace Vorn.Tiel;

using System.Collections.Generic;
using System.IO;
using System.Linq;
using Vorn.Tiel.Platform;

/// <summary>Pictures of everything that there is to read: one whenever new words stand on the screen, alone or together.</summary>
internal sealed class Album
{
    /// <summary>Windows move for a moment when they come.</summary>
    private const int FramesToRest = 40;

    private readonly Stage stage;
    private readonly Hand hand;
    private readonly string folder;
    private readonly HashSet<string> taken = [""];
    private string words = "";
    private int rested;

    public Album(Stage stage, Hand hand, string folder)
    {
        (this.stage, this.hand, this.folder) = (stage, hand, folder);
        Directory.CreateDirectory(folder);
    }

    /// <summary>Whether a picture is still to be taken of what is shown.</summary>
    public bool IsWaiting => !taken.Contains(words);

    /// <summary>To be called once a frame.</summary>
    public void Look()
    {
        var now = Read();
        rested = now == words ? rested + 1 : 0;
        words = now;
        if (rested >= FramesToRest && taken.Add(words))
            stage.Display.Save(Path.Combine(folder, $"{taken.Count - 1:000}.png"));
    }

    /// <summary>Numbers and clocks say nothing new. What is being typed changes until it is there.</summary>
    private string Read() =>
        stage.Scenes.Find(SceneProcessor.LoadingScene) != null
            ? ""
            : string.Join(
                '\n',
                hand.Parts.OfType<Label>()
                    .Where(static label => label.Text.Any(char.IsLetter))
                    .Select(static label =>
                        string.Concat(label.Text.Where(char.IsLetter)) + (label.ShownLetters < label.Text.Length ? label.ShownLetters : "")
                    )
                    .Distinct()
                    .Order()
            );
}
