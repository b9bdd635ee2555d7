namespace Vorn.Tiel.UI;

using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The player has reached a new arena or league, or fallen back to the one before.</summary>
[ResourceKey("Clip_Arena_Grade")]
public sealed class ClipChangeArenaPresenter : Presenter<bool, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISeasonModel seasonModel = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Inject]
    private readonly ILeaguePassModel leaguePassModel = null!;

    /// <summary>"Up" or "Down".</summary>
    [Part]
    private readonly StateActivator activator = null!;

    [Part]
    private readonly BandImageSetter bandImageSetter = null!;

    [Part]
    private readonly TextSetter? titleText;

    [Part]
    private readonly TextSetter? bandText;

    /// <summary>Cards that boxes hold from here on.</summary>
    [Part]
    private readonly CardImageSetter[] newCards = [];

    [Part]
    private readonly SceneObject? newCardRoot;

    /// <summary>Who comes along the road from here on.</summary>
    [Part]
    private readonly ImageSetter? newBossImage;

    [Part]
    private readonly SceneObject? newBossRoot;

    /// <inheritdoc cref="newBossImage"/>
    [Part]
    private readonly ImageSetter? newMonsterImage;

    [Part]
    private readonly SceneObject? newMonsterRoot;

    [Part]
    private readonly SceneObject? leaguePassRewardText;

    [Part]
    private readonly Button buttonOk = null!;

    protected override void OnSetup(bool isUp, int bandId)
    {
        Stage.Pointer.TurnPage(); // it comes by itself, its button where that of the battle's result was
        buttonOk.OnClick.Subscribe(this, static (_, clip) => clip.Hide()).DisposeOnHide(this);
        activator.SetState(isUp ? "Up" : "Down");
        if (tableFacade.GetTable<TableBand>().GetValue(bandId, false) is not { } band)
            return;

        bandImageSetter.SetBandImage(bandId);
        titleText.SetTextIfNotNull(band.sid_name);
        bandText?.Set(tableFacade.GetBandTextSetter(bandId));

        var isNewArena = isUp && !band.IsLeague();
        ShowCards(isNewArena ? band.arena : 0);
        ShowMob(tableFacade.GetBossOfArena(isNewArena ? band.arena : 0), newBossRoot, newBossImage);
        ShowMob(tableFacade.GetMonsterOfArena(isNewArena ? band.arena : 0), newMonsterRoot, newMonsterImage);
        leaguePassRewardText.SetActiveIfNotNull(isUp && HasPassReward(bandId));
    }

    /// <summary>The best ones, as a taste of them.</summary>
    private void ShowCards(int arena)
    {
        var cards =
            arena == 0
                ? []
                : tableFacade.GetCardsOfArena(arena, seasonModel.SeasonId.CurrentValue).Reverse().Take(newCards.Length).ToArray();
        newCardRoot.SetActiveIfNotNull(cards.Length > 0);
        foreach (var (place, image) in newCards.Index())
        {
            image.SetActive(place < cards.Length);
            if (place < cards.Length)
                image.SetCardImage(spriteAssetContainer, tableFacade, cards[place].id_card, false);
        }
    }

    private static void ShowMob(tc_mob? mob, SceneObject? root, ImageSetter? image)
    {
        root.SetActiveIfNotNull(mob != null);
        if (mob != null)
            image?.SetImage(mob.rid_icon);
    }

    private bool HasPassReward(int bandId) =>
        leaguePassModel is { LeaguePassStage.CurrentValue: not ELeaguePassStage.None }
        && leaguePassModel
            .GetRewardInfos()
            .Any(reward => reward.ReceiveState.CurrentValue == EReceiveState.Receivable && reward.TcBand?.id_band == bandId);
}
