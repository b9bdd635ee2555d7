namespace Vorn.Tiel.Host.Tests.Simulation;

using System;
using System.Reflection;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.Host.SyncData.Data;
using Vorn.Tiel.Host.Utils;

[Collection(nameof(HostLogger))]
public sealed class UnitValueTests
{
    private const BindingFlags Members = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>It fails for a value that was declared without running tools/generate-differences.cs.</summary>
    [Fact]
    public void Every_value_that_a_unit_declares_reaches_its_record()
    {
        var unit = new QuietBattle().Player.World.Board.GetCells(0)!;
        var record = new UnitSyncData();
        var expected = 0;
        foreach (var member in typeof(UnitData).GetMembers(Members))
        {
            if (member.GetCustomAttribute<UnitValueAttribute>() is not { } mark)
                continue;

            expected++;
            Set(unit, member, expected);
            unit.SaveLocalDataToSyncData(record);
            var name = mark.Record ?? char.ToUpperInvariant(member.Name[0]) + member.Name[1..];
            Assert.Equal((name, expected), (name, Convert.ToInt32(typeof(UnitSyncData).GetProperty(name)?.GetValue(record))));
        }

        Assert.True(expected > 50);
    }

    private static void Set(UnitData unit, MemberInfo member, int value)
    {
        var property = member as PropertyInfo;
        var field = member as FieldInfo;
        var type = property?.PropertyType ?? field!.FieldType;
        var converted = type.IsEnum ? Enum.ToObject(type, value) : Convert.ChangeType(value, type);
        property?.SetValue(unit, converted);
        field?.SetValue(unit, converted);
    }
}
