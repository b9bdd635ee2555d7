namespace Vorn.Tiel;

using System;
using System.IO;
using System.Linq;
using System.Reflection;
using System.Runtime.CompilerServices;
using System.Text.RegularExpressions;
using Vorn.Tiel.Model;
using Vorn.Tiel.UI;

public sealed class LayoutFilesTests : StageTest
{
    /// <summary>Kinds that no model counts, and others for which the place itself says that something waits.</summary>
    private static readonly ENotiType[] Unplaced =
    [
        ENotiType.ExistNewlyDailyPackage,
        ENotiType.CountUnreadItemMail,
        ENotiType._clanInvite1,
        ENotiType._clanInvite2,
        ENotiType.CountArenaReward,
        ENotiType.CountVictoryBoxUnlock,
        ENotiType.CountClanRequestCard,
        ENotiType.CountClanApplicant,
        ENotiType.ExistFriendInvite,
    ];

    /// <summary>Classes that aren't written yet are no mistake; as soon as one exists, its layout has to fit it.</summary>
    [Fact]
    public void All_layouts_can_be_read_and_fill_the_fields_that_code_needs()
    {
        var layouts = InterfaceAssets.ReadLayouts();
        layouts.AllowsUnwritten = true;
        Assert.NotEmpty(layouts.Keys);

        var mistakes = layouts.Check();
        if (mistakes.Count > 0)
            Assert.Fail($"{mistakes.Count} mistakes in content/layouts:\n{string.Join('\n', mistakes.Select(static m => m.Message))}");
    }

    [Fact]
    public void Every_kind_of_badge_calls_the_player_from_some_place()
    {
        var placed = ReadAll(Path.Join(AppContext.BaseDirectory, "content", "layouts"), "*.layout")
            .SelectMany(static layout => Regex.Matches(layout.Text, "(?:notiTypes|badges)=([\\w,]+)"))
            .SelectMany(static badge => badge.Groups[1].Value.Split(','))
            .Select(Enum.Parse<ENotiType>);
        Assert.Equal(Unplaced.Order(), Enum.GetValues<ENotiType>().Except(placed).Order());
    }

    [Fact]
    public void Something_in_the_game_leads_to_every_window()
    {
        var root = Path.Join(Path.GetDirectoryName(Here()), "..", "..");
        (string Name, string Text)[] sources =
        [
            .. ReadAll(Path.Join(root, "src", "Client"), "*.cs")
                .Where(static file => !file.Text.Contains("namespace Vorn.Tiel.UI.Samples")),
            .. ReadAll(Path.Join(root, "content", "layouts"), "*.layout"),
        ];
        var named = sources
            .SelectMany(static file =>
                Regex
                    .Matches(file.Text, @"<\w+>|(?<!class |ResourceKey\(""|^\w+ )\b\w+", RegexOptions.Multiline)
                    .Select(static word => word.Value)
                    .Where(word => word != file.Name)
            )
            .Select(static word => word.Trim('<', '>'))
            .ToHashSet();
        var lost = typeof(InterfaceAssets)
            .Assembly.GetTypes()
            .Where(type =>
                type.Namespace != "Vorn.Tiel.UI.Samples"
                && type.GetCustomAttribute<ResourceKeyAttribute>() is { } layout
                && !named.Contains(type.Name)
                && !named.Contains(layout.ResourceKey)
            )
            .Select(static type => type.Name);
        Assert.Equal([nameof(WindowIosAttPopupPresenter)], lost); // only some devices ask that
    }

    private static (string Name, string Text)[] ReadAll(string folder, string pattern) =>
        [
            .. Directory
                .EnumerateFiles(folder, pattern, SearchOption.AllDirectories)
                .Select(static path => (Path.GetFileNameWithoutExtension(path), File.ReadAllText(path))),
        ];

    private static string Here([CallerFilePath] string path = "") => path;
}
