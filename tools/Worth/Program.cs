using System.Collections;
using System.Globalization;
using System.Reflection;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.Utils;
using Vorn.Tiel.Server;

CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
var tables = ContentTables.Load();
Tables.Replace(tables);
HostLogger.SetLogger(static (_, _) => { }, static (_, _, _) => { });
var names = File.ReadLines(Path.Join(AppContext.BaseDirectory, "content/texts/en.txt"))
    .Select(l => l.Split(',', 2))
    .Where(t => t[0].StartsWith("card_name_"))
    .ToDictionary(t => t[0], t => t[1]);
var ownable = tables.FindCards(int.MaxValue, int.MaxValue).OrderBy(r => r.id_card).ToArray();
Console.Error.WriteLine($"{ownable.Length} ownable, {ownable.Count(r => r.type == 1)} type 1");
foreach (var card in ownable)
{
    var levels = tables.card_lv.Where(r => r.grade == card.grade).OrderBy(r => r.lv).ToArray();
    foreach (var rule in new[] { RuleType.Pvp, RuleType.Coop })
    {
        Dictionary<string, string>? before = null;
        foreach (var level in levels)
        {
            // all stars and powers
            var now = new Dictionary<string, string>();
            for (var star = 1; star <= 7; star++)
                foreach (var power in new[] { 1, 3, 5 })
                    Dump(ConstCard.CreateData(rule, card.id_card, level.lv, star, power), $"s{star}p{power}", now, []);
            if (before is not null)
            {
                var changed = now.Where(p => !before.TryGetValue(p.Key, out var v) || v != p.Value).Select(p => p.Key).ToArray();
                var at1 = changed
                    .Where(k => k.StartsWith("s1p1"))
                    .Select(k => k[5..] + "=" + before.GetValueOrDefault(k) + ">" + now[k])
                    .ToArray();
                var anyName = string.Join(" ", changed.Select(k => k[5..]).Distinct().Take(6));
                Console.WriteLine(
                    $"{card.id_card}\t{names[card.sid_name]}\t{card.grade}\t{card.type}\t{card.unit_role}\t{rule}\t{level.lv}\t{level.req_card}\t{level.req_gold}\t{level.exp}\t{changed.Length}\t{string.Join(" ", at1.Take(6))}\t{anyName}"
                );
            }
            before = now;
        }
    }
}

static void Dump(object? value, string path, Dictionary<string, string> into, HashSet<object> seen)
{
    if (value is null)
    {
        into[path] = "null";
        return;
    }
    var type = value.GetType();
    if (type.IsPrimitive || type.IsEnum || value is string)
    {
        into[path] = value.ToString()!;
        return;
    }
    if (value is Delegate function)
    {
        Dump(function.Target, path + "()", into, seen);
        return;
    }
    if (!type.IsValueType && !seen.Add(value))
        return;
    if (value is IEnumerable many)
    {
        var i = 0;
        foreach (var one in many)
            Dump(one, $"{path}[{i++}]", into, seen);
        into[path + "#"] = i.ToString();
        return;
    }
    for (var t = type; t is not null && t != typeof(object); t = t.BaseType)
        foreach (var field in t.GetFields(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly))
        {
            var name = field.Name.Replace("<", "").Replace(">k__BackingField", "");
            if (name is "Lv" or "lv" or "row" || field.FieldType.Namespace == "Vorn.Table")
                continue;
            Dump(field.GetValue(value), path + "." + name, into, seen);
        }
}
