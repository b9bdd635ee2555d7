namespace Vorn.Tiel.Platform;

using R3;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A thousand players in ten leagues.</summary>
internal sealed class GalleryList : GalleryPage, IListSource
{
    private const int League = 100;
    private static readonly string[] Leagues =
    [
        "Champion",
        "Master",
        "Diamond",
        "Sapphire",
        "Ruby",
        "Emerald",
        "Gold",
        "Silver",
        "Bronze",
        "Wood",
    ];
    private static readonly string[] Names = ["Mirabel", "소나기", "Brösel", "Tumble", "Pip", "Мята", "Maple", "みかん"];
    private static readonly int[] Faces = [12009, 13018, 14014, 14040, 11001, 15003];

    [Part]
    private readonly ListView rows = null!;

    [Part]
    private readonly Button first = null!;

    [Part]
    private readonly Button middle = null!;

    [Part]
    private readonly Button last = null!;

    int IListSource.Count => League * Leagues.Length;

    string IListSource.KindOf(int index) => index % League == 0 ? "heading" : "row";

    void IListSource.Show(ListCell cell)
    {
        if (cell.Object.GetComponent<GalleryRow>() is { } row)
            row.Show(cell.Index, Names[cell.Index % Names.Length], Faces[cell.Index % Faces.Length]);
        else
            cell.Object.GetComponent<GalleryHeading>()!.Show(Leagues[cell.Index / League]);
    }

    protected override void OnWake()
    {
        base.OnWake();
        rows.Show(this);
        first.OnClick.Subscribe(rows, static (_, list) => list.JumpTo(0, 0, 0, 0.4f));
        middle.OnClick.Subscribe(rows, static (_, list) => list.JumpTo(500, 0.5f, 0.5f, 0.4f));
        last.OnClick.Subscribe(rows, static (_, list) => list.JumpTo(999, 1, 1, 0.4f));
    }
}

/// <summary>One player of the list.</summary>
internal sealed class GalleryRow : Component
{
    [Part]
    private readonly Label rank = null!;

    [Part]
    private readonly FigureView face = null!;

    [Part]
    private readonly Label name = null!;

    [Part]
    private readonly Label crowns = null!;

    [Part]
    private readonly Label deed = null!;

    public void Show(int index, string player, int figure)
    {
        rank.Text = Numbers.Text(index);
        name.Text = player;
        face.Id = figure;
        crowns.Text = Numbers.Text(9999 - index);
        deed.Text = index % 3 == 0 ? "Has just won" : "Rests";
    }
}

/// <summary>The name of a league between its players.</summary>
internal sealed class GalleryHeading : Component
{
    [Part]
    private readonly Label name = null!;

    public void Show(string league) => name.Text = league;
}
