namespace Vorn.Tiel.Texts;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;

/// <summary>
/// Finds text ids in source code: the texts that are handed to a parameter called "sid", and those in whatever has a name that
/// ends so.
/// </summary>
internal sealed partial class CodeTexts
{
    private const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Methods with the places of their arguments that are ids.</summary>
    private readonly HashSet<(string Method, int Place)> takers;

    /// <param name="code">Says how the parameters are called.</param>
    /// <param name="other">Its methods take no ids, whatever others of the same name do.</param>
    public CodeTexts(Assembly code, Assembly other)
    {
        HashSet<string> names = [.. other.GetTypes().SelectMany(static t => t.GetMethods(Own)).Select(static m => m.Name)];
        takers =
        [
            .. from type in code.GetTypes()
            from method in type.GetMethods(Own).Cast<MethodBase>().Concat(type.GetConstructors(Own))
            where !names.Contains(method.Name)
            from parameter in method.GetParameters()
            where IsId(parameter.Name)
            let shift = method.IsDefined(typeof(ExtensionAttribute)) ? 1 : 0
            select (method.IsConstructor ? type.Name : method.Name, parameter.Position - shift),
        ];
    }

    public IEnumerable<(string Id, int Line)> Find(string code)
    {
        // What is open at a place in the code: calls with the number of their argument, and braces within them.
        var open = new Stack<(string? Method, int Place, bool IsCall)>([(null, 0, false)]);
        int? named = null; // how much was open where something with an id's name began
        var isCalled = false; // if a bracket follows
        var word = "";
        foreach (Match token in Token().Matches(code))
        {
            var text = token.Value;
            var (method, place, isCall) = open.Peek();
            switch (text[0])
            {
                case '(' when word.Length > 0:
                    if (isCalled)
                        named = null; // what is called takes ids, but holds none
                    open.Push((word, 0, true));
                    break;
                case '(' or '{':
                    open.Push((method, place, false));
                    break;
                case ')' or '}' when open.Count > 1:
                    open.Pop();
                    if (
                        open.Count < named
                        || (open.Count == named && text == "}" && !code.AsSpan(token.Index + 1).TrimStart().StartsWith("="))
                    )
                        named = null;
                    break;
                case ',' when isCall:
                    open.Pop();
                    open.Push((method, place + 1, true));
                    break;
                case ';' when open.Count <= named:
                    named = null;
                    break;
                case '"' when Id().IsMatch(text) && (method is null ? named != null : takers.Contains((method, place))):
                    yield return (text.Trim('"'), code.AsSpan(0, token.Index).Count('\n') + 1);
                    break;
            }

            word = char.IsLetter(text[0]) ? text : "";
            isCalled = named is null && token.Index > 0 && code[token.Index - 1] == '.';
            if (method is null && IsId(word))
                named ??= open.Count;
        }
    }

    private static bool IsId(string? name) => name != null && (name.EndsWith("Sid", StringComparison.Ordinal) || name == "sid");

    /// <summary>Remarks, texts of all kinds, names, and the signs that structure code.</summary>
    [GeneratedRegex(
        """ //.*|/\*[\s\S]*?\*/|"{3}[\s\S]*?"{3}|[$@]*"(?:\\.|[^"\\\n])*"|'(?:\\.|[^'\\\n])+'|\w+|[(){};,] """,
        RegexOptions.IgnorePatternWhitespace
    )]
    private static partial Regex Token();

    [GeneratedRegex("^\"\\w+\"$")]
    private static partial Regex Id();
}
