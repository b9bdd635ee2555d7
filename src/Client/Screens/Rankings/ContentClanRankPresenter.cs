namespace Vorn.Tiel.UI;

using System.Threading;
using System.Threading.Tasks;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The clans with the most crowns.</summary>
public sealed class ContentClanRankPresenter : Presenter
{
    [Inject]
    private readonly IClanRankModel clanRankModel = null!;

    /// <summary>"loading", "ranking", without clans "empty", and without an answer "failed".</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    /// <summary>How old the ranking is.</summary>
    [Part]
    private readonly TextSetter updateTimeText = null!;

    [Part]
    private readonly SimpleScrollerDataProvider dataProvider = null!;

    protected override void OnSetup()
    {
        dataProvider.BindClans(this);
        Load(Showing).FireAndForget();
    }

    private async Task Load(CancellationToken showing)
    {
        stateActivator.SetState("loading");
        var clans = await clanRankModel.RequestRank().While(showing);
        stateActivator.SetState(
            clans is null ? "failed"
            : clans.Count > 0 ? "ranking"
            : "empty"
        );
        if (clans != null)
            updateTimeText.Set(ClanTexts.FromAge(ApiServerTime.GetServerUnixTimestamp() - clanRankModel.SnapshotTimestamp));
        await dataProvider.ShowClans(clans);
    }
}
