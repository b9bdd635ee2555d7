namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Collections;
using global::System.Collections.Generic;
using global::System.Linq;
using global::System.Reflection;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.System;

/// <summary>Views take back each event of the model that they listen to: whoever forgets one acts for a battle that is over.</summary>
public sealed class ListenerTests : FieldBench
{
    [Fact]
    public void Nobody_listens_to_a_battle_that_is_no_longer_shown()
    {
        OpenField();
        Summon(7, 11001);
        Summon(3, 14051);
        Put(50, 1001);
        Step(1500);
        Assert.InRange(FindListeners(Model).Distinct().Count(), 40, 80);

        Main.Disconnect();
        Assert.Empty(FindListeners(Model));
    }

    /// <summary>The methods of the client that anything in the model would call.</summary>
    private static List<string> FindListeners(object model)
    {
        List<string> found = [];
        var seen = new HashSet<object>(ReferenceEqualityComparer.Instance);
        var waiting = new Stack<object?>([model]);
        while (waiting.TryPop(out var item))
        {
            if (item is null or string || !seen.Add(item))
                continue;

            if (item is Delegate listeners)
                found.AddRange(
                    listeners
                        .GetInvocationList()
                        .Where(static listener => listener.Target?.GetType().Assembly == typeof(HRMain).Assembly)
                        .Select(static listener => $"{listener.Target!.GetType().Name}.{listener.Method.Name}")
                );
            else if (item.GetType().Assembly == typeof(GameData).Assembly)
                for (var type = item.GetType(); type != null; type = type.BaseType)
                    foreach (
                        var field in type.GetFields(
                            BindingFlags.Instance | BindingFlags.NonPublic | BindingFlags.Public | BindingFlags.DeclaredOnly
                        )
                    )
                        if (!field.FieldType.IsValueType)
                            waiting.Push(field.GetValue(item));
            if (item is IDictionary map)
                waiting.Push(map.Values);
            else if (item is IEnumerable parts && !item.GetType().IsAssignableTo(typeof(Google.Protobuf.IMessage)))
                foreach (var part in parts)
                    if (part is not ValueType)
                        waiting.Push(part);
        }

        return found;
    }
}
