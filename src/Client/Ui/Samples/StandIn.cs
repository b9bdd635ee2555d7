namespace Vorn.Tiel.UI.Samples;

using System;
using System.Collections.Generic;
using System.Reflection;
using System.Threading.Tasks;
using R3;

/// <summary>
/// Stands in for a part of the game of which a sample needs only a little: <c>StandIn.For&lt;IPlayerData&gt;(("Nick", "Juno"))</c>. A
/// member without an answer has 0, no or nothing, and tells of no change.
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

    /// <summary>Knows nothing at all.</summary>
    public static object For(Type type) => Create(type, typeof(StandIn));

    protected override object? Invoke(MethodInfo? targetMethod, object?[]? args)
    {
        var member = targetMethod!.Name.Replace("get_", "", StringComparison.Ordinal);
        if (answers.TryGetValue(member, out var answer))
            return answer is Func<int, object> find ? find((int)args![0]!) : answer;

        var result = targetMethod.ReturnParameter;
        return new NullabilityInfoContext().Create(result).ReadState == NullabilityState.Nullable ? null : GetNothing(result.ParameterType);
    }

    private static object? GetNothing(Type type)
    {
        if (type == typeof(void))
            return null;
        if (type == typeof(string))
            return "";
        if (type == typeof(Task))
            return Task.CompletedTask;
        if (type == typeof(IDisposable))
            return Disposable.Empty;
        if (type.IsValueType)
            return Activator.CreateInstance(type);
        if (type.IsArray)
            return Array.CreateInstance(type.GetElementType()!, 0);
        if (type.IsGenericType)
        {
            var (kind, content) = (type.GetGenericTypeDefinition(), type.GetGenericArguments()[^1]);
            if (kind == typeof(ReadOnlyReactiveProperty<>))
                return Call(nameof(GetValue), content);
            if (kind == typeof(Observable<>))
                return Call(nameof(GetSilence), content);
            if (kind == typeof(Task<>))
                return Call(nameof(GetAnswer), content);
            if (type.IsAssignableFrom(content.MakeArrayType()))
                return Array.CreateInstance(content, 0);
        }

        return type.IsInterface ? For(type)
            : type.GetConstructor([]) is { } make ? make.Invoke([])
            : null;
    }

    private static object? Call(string method, Type content) =>
        typeof(StandIn).GetMethod(method, BindingFlags.Static | BindingFlags.NonPublic)!.MakeGenericMethod(content).Invoke(null, null);

    private static ReadOnlyReactiveProperty<T> GetValue<T>() => new ReactiveProperty<T>((T)GetNothing(typeof(T))!);

    private static Observable<T> GetSilence<T>() => Observable.Never<T>();

    private static Task<T?> GetAnswer<T>() => Task.FromResult<T?>(default);
}
