namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

/// <summary>What has no project of its own, and is kept apart all the same.</summary>
public sealed partial class LayerTests
{
    [Fact]
    public void Models_know_no_windows()
    {
        // What opens windows lies beside them, some of it in the namespace of the models.
        var flows = Read("Screens")
            .Where(static file => file.StartsWith("namespace Vorn.Tiel.Model;", System.StringComparison.Ordinal))
            .SelectMany(static file => Type().Matches(file).Select(static type => type.Groups[1].Value));
        var windows = new Regex($@"\bUI\b|(?<!\.)\b({string.Join('|', flows)})\b");

        Assert.All(Read("Models"), file => Assert.DoesNotMatch(windows, Comment().Replace(file, "")));
    }

    [GeneratedRegex(@"^public .*(?:class|interface|enum|struct) (\w+)", RegexOptions.Multiline)]
    private static partial Regex Type();

    [GeneratedRegex("//.*")]
    private static partial Regex Comment();

    private static IEnumerable<string> Read(string folder) =>
        Directory
            .EnumerateFiles(Path.Combine(Here(), "../../../src/Client", folder), "*.cs", SearchOption.AllDirectories)
            .Select(File.ReadAllText);

    private static string Here([CallerFilePath] string path = "") => Path.GetDirectoryName(path)!;
}
