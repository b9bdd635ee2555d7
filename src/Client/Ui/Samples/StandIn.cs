namespace Vorn.Tiel.UI.Samples;

using System;
using System.Collections.Generic;
using System.Reflection;
using System.Threading.Tasks;

/// <summary>
/// Stands in for a part of the game of which a sample needs only a little: <c>StandIn.For&lt;IPlayerData&gt;(("Nick", "Juno"))</c>. A
/// member without an answer has 0, no or nothing.
/// </summary>
public class StandIn : DispatchProxy
{
    private readonly Dictionary<string, object?> answers = [];

    /// <param name="answers">By the member's name; a function answers calls with one argument.</param>
    public static T For<T>(params ReadOnlySpan<(string Member, object? Answer)> answers)
        where T : class
    {
        var made = Create<T, StandIn>();
        foreach (var (member, answer) in answers)
            ((StandIn)(object)made).answers.Add(member, answer);
        return made;
    }

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        string member = targetMethod!.Name.Replace("get_", "", StringComparison.Ordinal);
        if (answers.TryGetValue(member, out object? answer))
            return answer is Func<int, object> find ? find((int)args![0]!) : answer;

        var type = targetMethod.ReturnType;
        return type == typeof(Task) ? Task.CompletedTask
            : type.IsValueType && type != typeof(void) ? Activator.CreateInstance(type)
            : null;
    }
}
