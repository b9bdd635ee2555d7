namespace Vorn.Tiel.Texts;

using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Text;

public interface ICurrentLanguageTableAccessor
{
    /// <summary>The texts that came with the game: there from the first frame on.</summary>
    LanguageTable? GetStaticLanguageTable();

    /// <summary>The texts as they are now; none before they are loaded.</summary>
    LanguageTable? GetLanguageTable();

    bool IsLoaded { get; }
}

/// <summary>
/// The language of the game and its texts. They come with the game, one file for each language; once the game has reached its
/// server, newer ones may take their place.
/// </summary>
/// <param name="folder">Holds the files, named like <c>zh_CN.txt</c>.</param>
public sealed class LanguageConfig(string folder) : ICurrentLanguageTableAccessor, IDisposable
{
    private readonly Subject<LanguageTable> onChangeLanguage = new();
    private LanguageTable? curStaticLanguageTable;
    private LanguageTable? curLanguageTable;

    /// <summary>The texts in content/texts.</summary>
    public LanguageConfig()
        : this(Path.Combine(AppContext.BaseDirectory, "content", "texts")) { }

    /// <summary>For components that stand in no context. As a stage, it serves one thread.</summary>
    [field: ThreadStatic]
    public static LanguageConfig? InstanceAccess { get; set; }

    /// <summary>Changes the texts of languages that are set from now on, to see how windows bear it.</summary>
    [field: ThreadStatic]
    public static Func<string, string>? Reword { get; set; }

    /// <summary>Undefined until a language is set, then never again.</summary>
    public ELanguageCode CurrentLanguageCode { get; private set; }

    /// <summary>What the player can choose from.</summary>
    public IReadOnlyList<ELanguageCode> Languages { get; } =
    [.. Enum.GetValues<ELanguageCode>().Where(code => File.Exists(Path.Combine(folder, $"{code}.txt")))];

    public bool IsLoaded => curLanguageTable != null;

    /// <summary>Tells the texts as soon as they are loaded.</summary>
    public Observable<LanguageTable> OnChangeLanguageAsObservable => onChangeLanguage;

    /// <summary>The newest texts that there are.</summary>
    internal static LanguageTable? CurrentTable =>
        InstanceAccess is { } config ? config.curLanguageTable ?? config.curStaticLanguageTable : null;

    public LanguageTable? GetStaticLanguageTable() => curStaticLanguageTable;

    public LanguageTable? GetLanguageTable() => curLanguageTable;

    /// <summary>Chooses fonts and texts. Once they are loaded, what is shown keeps its language until the game begins anew.</summary>
    public void SetLanguage(ELanguageCode code)
    {
        CurrentLanguageCode = code == ELanguageCode.Undefined ? LanguageUtility.GetSystemLanguageCode() : code;
        Fonts.Language = LanguageUtility.GetCultureName(CurrentLanguageCode);
        var english = new LanguageTable(ELanguageCode.en, Read(ELanguageCode.en));
        curStaticLanguageTable =
            CurrentLanguageCode == ELanguageCode.en ? english : new LanguageTable(CurrentLanguageCode, Read(CurrentLanguageCode), english);
    }

    /// <summary>Takes over newer texts if there are some, and lets everything that is shown know. Does so once.</summary>
    public async Task Load()
    {
        if (IsLoaded)
            return;

        var newer = await Stage.Current.Assets.LoadAsync<string>($"texts/{CurrentLanguageCode}");
        curLanguageTable = newer is null ? curStaticLanguageTable : new LanguageTable(CurrentLanguageCode, newer, curStaticLanguageTable);
        if (curLanguageTable != null)
            onChangeLanguage.OnNext(curLanguageTable);
    }

    public void Dispose()
    {
        onChangeLanguage.Dispose();
        curLanguageTable = null;
        if (InstanceAccess == this)
            InstanceAccess = null;
    }

    private string? Read(ELanguageCode code)
    {
        var path = Path.Combine(folder, $"{code}.txt");
        var texts = File.Exists(path) ? File.ReadAllText(path) : null;
        return Reword is null || texts is null
            ? texts
            : string.Join('\n', texts.Split('\n').Select(static l => l.Split(',', 2) is [var id, var text] ? $"{id},{Reword(text)}" : l));
    }
}
