#:project ../src/Client/Client.csproj
// Names what is wrong with the texts in content/texts, one line a fault, and what waits for a translation: dotnet run tools/check-texts.cs
using Vorn.Tiel.Texts;

var check = new TextCheck(args is [var root] ? root : ".");
foreach (var code in check.Begun)
    if (check.FindUntranslated(code).ToArray() is { Length: > 0 } missing)
        Console.WriteLine($"Not translated to {code} yet: {string.Join(' ', missing)}");
check.Faults.ForEach(Console.WriteLine);
Console.WriteLine(check.Faults.Count == 0 ? "The texts are sound." : $"{check.Faults.Count} faults.");
return check.Faults.Count == 0 ? 0 : 1;
