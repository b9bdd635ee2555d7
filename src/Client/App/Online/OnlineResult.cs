namespace Vorn.Tiel.Online;

using System.Globalization;
using System.Threading.Tasks;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows what a battle has brought.</summary>
internal sealed class OnlineResult : Component
{
    [Part]
    private readonly Label outcome = null!;

    [Part]
    private readonly FigureView ownFace = null!;

    [Part]
    private readonly FigureView otherFace = null!;

    [Part]
    private readonly Label ownName = null!;

    [Part]
    private readonly Label otherName = null!;

    [Part]
    private readonly Label crowns = null!;

    [Part]
    private readonly Label gold = null!;

    [Part]
    private readonly Label souls = null!;

    [Part]
    private readonly Button back = null!;

    [Part]
    private readonly Button again = null!;

    [Inject]
    private HRGame game = null!;

    [Inject]
    private LastBattle lastBattle = null!;

    [Inject]
    private ServerResponseMap records = null!;

    protected override void OnStart()
    {
        back.OnClick.Subscribe(this, static (_, page) => page.Stage.Scenes.LoadAsync("gallery").FireAndForget());
        again.OnClick.Subscribe(this, static (_, page) => page.Stage.Scenes.LoadAsync(OnlineScenes.Entry).FireAndForget());
        Show().FireAndForget();
    }

    private static string Write(int gained) => gained.ToString("+#,0;-#,0;0", CultureInfo.InvariantCulture);

    private static void Show(MetaData<RMProfile> player, FigureView face, Label name) =>
        (face.Id, name.Text) = (player.Data.User.FavoriteCardId.Value, player.Data.User.Nick.Value ?? "");

    private async Task Show()
    {
        game.StopGame(true);
        var gained = BattleResultData.Create(await new RequestBattleResult(lastBattle.Id).Request());
        var battle = records.Get<RMBattleLog>().GetValue(lastBattle.Id);
        outcome.Text = battle.WinnerId == game.PlayerUserId ? "Victory!" : "Defeat";
        bool isFirst = battle.PlayerId1 == game.PlayerUserId;
        Show(isFirst ? battle.Player1 : battle.Player2, ownFace, ownName);
        Show(isFirst ? battle.Player2 : battle.Player1, otherFace, otherName);
        crowns.Text = Write(gained.Season.Crown);
        gold.Text = Write(gained.User.Gold.Value);
        souls.Text = Write(gained.Season.Soul);
    }
}
