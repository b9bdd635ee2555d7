#:project ../src/Battle/Battle.csproj
// Names what is wrong in content/tables, one line a fault: dotnet run tools/check-tables.cs
using Vorn.Table;

var faults = ContentCheck.Run(args is [var directory] ? directory : "content/tables");
faults.ForEach(Console.WriteLine);
Console.WriteLine(faults.Count == 0 ? "The tables are sound." : $"Faults: {faults.Count}.");
return faults.Count == 0 ? 0 : 1;
