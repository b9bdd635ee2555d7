#:project ../src/Client/Client.csproj
// Names what is wrong with the texts in content/texts, one line a fault, and counts what waits for a translation:
//     dotnet run tools/check-texts.cs
// With a language it lists the lines to translate, ready to be copied into its file: dotnet run tools/check-texts.cs -- de
using Vorn.Tiel.Texts;

var check = new TextCheck(".");
if (args is [var language])
{
    foreach (string line in check.FindUntranslated(LanguageUtility.GetLanguageCode(language)))
        Console.WriteLine(line);
    return 0;
}

foreach (var code in Enum.GetValues<ELanguageCode>())
    if (code != ELanguageCode.Undefined && check.FindUntranslated(code).Count() is > 0 and var count)
        Console.WriteLine($"{code}: {count} texts wait for a translation.");
check.Faults.ForEach(Console.WriteLine);
Console.WriteLine(check.Faults.Count == 0 ? "The texts are sound." : $"Faults: {check.Faults.Count}.");
return check.Faults.Count == 0 ? 0 : 1;
