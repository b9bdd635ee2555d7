#:project ../src/Client/Client.csproj
// Names what is wrong with the texts in content/texts, one line a fault, what waits for a translation, and English texts that
// have changed since they were translated:
//     dotnet run tools/check-texts.cs
// With a language it lists the lines to translate, ready to be copied into its file: dotnet run tools/check-texts.cs -- de
// With "fine" it takes all translations for right, though their English text has changed: dotnet run tools/check-texts.cs -- fine
// What it knows of earlier texts stands in tools/translated.txt, which each run brings up to date.
using Vorn.Tiel.Texts;

var check = new TextCheck(".");
if (args is [var language and not "fine"])
{
    foreach (string line in check.FindUntranslated(LanguageUtility.GetLanguageCode(language)))
        Console.WriteLine(line);
    return 0;
}

check.Log.Save(all: args.Length > 0);
foreach (var code in Enum.GetValues<ELanguageCode>())
    if (code != ELanguageCode.Undefined && check.FindUntranslated(code).Count() is > 0 and var count)
        Console.WriteLine($"{code}: {count} texts wait for a translation.");
foreach (string text in args.Length > 0 ? [] : check.FindOutdated())
    Console.WriteLine($"Translated before it changed: {text}");
check.Faults.ForEach(Console.WriteLine);
Console.WriteLine(check.Faults.Count == 0 ? "The texts are sound." : $"Faults: {check.Faults.Count}.");
return check.Faults.Count == 0 ? 0 : 1;
