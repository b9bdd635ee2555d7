namespace Vorn.Tiel.UI.Samples;

using System;
using Vorn.CommonData.Json;

/// <summary>What made-up players call themselves and their clans, and what they write to each other.</summary>
internal static class SampleWords
{
    /// <summary>Changes all of them in the samples that open from now on, to see how windows bear it.</summary>
    [field: ThreadStatic]
    public static Func<string, string>? Respell { get; set; }

    public static string Clan => Of("Night Owls");

    public static string Of(string words) => words.Length > 0 && Respell != null ? Respell(words) : words;

    /// <summary>The same in quotes.</summary>
    public static string InJson(string words) => VornJsonMapper.ToJson(Of(words));
}
