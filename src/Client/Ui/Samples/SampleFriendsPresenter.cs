namespace Vorn.Tiel.UI.Samples;

using System.Linq;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <param name="Card">Whose face it has.</param>
public sealed record SampleFriend(string Name, int Card, int Crowns, bool IsOnline);

/// <summary>Two hundred friends, those who are there first. A long list has a record for each row and cells only for those in sight.</summary>
[ResourceKey("Sample_Friends")]
public sealed class SampleFriendsPresenter : WindowPresenter
{
    private static readonly string[] Names = ["Mirabel", "소나기", "Brösel", "Tumble", "Pip", "Мята", "Maple", "みかん"];
    private static readonly int[] Cards = [12009, 13018, 14014, 14040, 11001, 15003];

    private static readonly SampleFriend[] Friends =
    [
        .. Enumerable
            .Range(0, 200)
            .Select(static i => new SampleFriend(Names[i % Names.Length], Cards[i % Cards.Length], 9000 - i * 40, i % 7 < 2))
            .OrderByDescending(static friend => friend.IsOnline),
    ];

    [Inject]
    private readonly TooltipManager tooltipManager = null!;

    [Part]
    private readonly SimpleScrollerDataProvider rows = null!;

    [Part]
    private readonly Label countText = null!;

    /// <summary>What to tap for more about the first friend.</summary>
    public TooltipTrigger? FirstMenu => rows.View.GetCellView(1)?.Find<TooltipTrigger>();

    public void ShowMenu(TooltipTrigger.Param at, SampleFriend friend) =>
        tooltipManager.Show<SampleFriendMenuPresenter>(at, menu => menu.Show(friend), this).FireAndForget();

    protected override void OnSetup()
    {
        countText.Text = $"{Friends.Length}/200";
        rows.Bind<SampleFriendPresenter, FriendRow>(this, (slot, row) => slot.Show(row.Friend, this));
        rows.CellDataInfos.Clear();
        foreach (var group in Friends.GroupBy(static friend => friend.IsOnline))
        {
            rows.CellDataInfos.Add(new HeadingRow(group.Key));
            rows.CellDataInfos.AddRange(group.Select(static friend => new FriendRow(friend)));
        }

        rows.Refresh().FireAndForget();
    }

    /// <summary>The identifier names the line below the list in the layout.</summary>
    private sealed class FriendRow(SampleFriend friend) : CellDataInfo
    {
        public override string Identifier => "friend";

        public SampleFriend Friend => friend;
    }

    private sealed class HeadingRow(bool isOnline) : CellDataInfo
    {
        public override string Identifier => isOnline ? "online" : "offline";
    }
}

/// <summary>One friend of the list.</summary>
public sealed class SampleFriendPresenter : Presenter<SampleFriend, SampleFriendsPresenter>
{
    [Part]
    private readonly FigureView face = null!;

    [Part]
    private readonly Label nameText = null!;

    [Part]
    private readonly Label crownText = null!;

    [Part]
    private readonly TooltipTrigger menuButton = null!;

    protected override void OnSetup(SampleFriend friend, SampleFriendsPresenter list)
    {
        face.Id = friend.Card;
        nameText.Text = friend.Name;
        crownText.SetCount(friend.Crowns, EIntToStringFormat.Number);
        menuButton.OnShowAsObservable().Subscribe(at => list.ShowMenu(at, friend)).DisposeOnHide(this);
    }
}

/// <summary>What can be done with a friend.</summary>
[ResourceKey("Sample_Friend_Menu")]
public sealed class SampleFriendMenuPresenter : Presenter<SampleFriend>
{
    [Part]
    private readonly Label nameText = null!;

    [Part]
    private readonly Button battleButton = null!;

    protected override void OnSetup(SampleFriend friend)
    {
        nameText.Text = friend.Name;
        battleButton.Interactable = friend.IsOnline;
        battleButton.OnClick.Subscribe(this, static (_, menu) => menu.Hide()).DisposeOnHide(this);
    }
}
