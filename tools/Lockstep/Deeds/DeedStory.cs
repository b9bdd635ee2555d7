namespace Vorn.Tiel.Host.Deeds;

using System.Globalization;
using Vorn.Tiel.Host.GameData;

/// <summary>Tells what comes of a deed, for somebody who looks for the right measure.</summary>
public static class DeedStory
{
    /// <summary>A line for each word of the vocabulary that had something to say.</summary>
    public static void Tell(DeedRun run, TextWriter output)
    {
        Dictionary<string, List<(int Time, Reading Reading)>> said = [];
        run.Play(() =>
        {
            foreach (var (name, word) in Vocabulary.Words)
            foreach (var (side, whose) in new[] { (run.Own, ""), (run.Rival, "rival ") })
                if (word(side, side.Cells) is var reading && Math.Abs(reading.Value) > reading.Slack)
                    (said.TryGetValue(whose + name, out var all) ? all : said[whose + name] = []).Add((run.Time, reading));
        });
        foreach (var (name, all) in said)
        {
            var (least, most) = (all.Min(static said => said.Reading.Value), all.Max(static said => said.Reading.Value));
            var seconds = all.Count * GameData.StepTick / 1000.0;
            output.WriteLine(
                string.Create(
                    CultureInfo.InvariantCulture,
                    $"{name, -24} {least, 8:0.##} to {most, 8:0.##}, at last {all[^1].Reading.Value:0.##}; after {all[0].Time / 1000.0} s, for {seconds} s"
                )
            );
        }

        foreach (var refusal in run.Refusals)
            output.WriteLine($"Refused: {refusal}");
    }
}
