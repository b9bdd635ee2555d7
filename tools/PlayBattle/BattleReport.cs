namespace Vorn.Tiel.Host.Lockstep;

using System.Globalization;
using System.Text.RegularExpressions;

/// <summary>How a battle went, seen from all sides.</summary>
public sealed partial record BattleReport(BattlePlan Plan)
{
    public string Outcome { get; init; } = "";
    public IReadOnlyDictionary<int, int> Refusals { get; init; } = new Dictionary<int, int>();
    public IReadOnlyList<string> Faults { get; init; } = [];

    /// <summary>What the host said before host and clients went apart.</summary>
    public IReadOnlyList<string> Trace { get; init; } = [];

    /// <summary>The first thing that the battle needed and that nobody has written yet; it was given up there.</summary>
    public string? NotBuilt { get; init; }

    public bool IsSound => NotBuilt == null && Faults.Count == 0;

    /// <summary>What is not built, if that is what the text of an exception tells of.</summary>
    public static string? FindNotBuilt(string text)
    {
        if (NotBuiltMessage().Match(text) is not { Success: true } message)
            return null;

        return message.Groups[1].Value.StartsWith("The method or operation", StringComparison.Ordinal)
            ? FirstMethod().Match(text).Groups[1].Value
            : message.Groups[1].Value;
    }

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"{(IsSound ? "ok" : NotBuilt != null ? "NOT BUILT YET" : "FAULTY")}  {Plan.Mode} {string.Join('/', Plan.Bots)} seed {Plan.Seed}: {(NotBuilt ?? Outcome)}"
        );

    [GeneratedRegex(@"System\.NotImplementedException: (.*)")]
    private static partial Regex NotBuiltMessage();

    [GeneratedRegex(@"^\s+at Vorn\.Tiel\.Host\.(?:\w+\.)*?(\w+\.\w+)\(", RegexOptions.Multiline)]
    private static partial Regex FirstMethod();
}
