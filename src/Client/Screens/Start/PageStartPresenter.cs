namespace Vorn.Tiel.UI;

using System.Globalization;
using System.Threading.Tasks;
using Vorn.CommonData.Enum;
using Vorn.Tiel.FX;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Where the game begins: one tap leads into a battle.</summary>
[ResourceKey("Page_Start")]
public sealed class PageStartPresenter : Presenter
{
    [Inject]
    private readonly SceneProcessor sceneProcessor = null!;

    [Inject]
    private readonly LocalBattles battles = null!;

    [Inject]
    private readonly LocalPlayer player = null!;

    /// <summary>Leads to the server, where the player has an account.</summary>
    [Part]
    private readonly Button loginButton = null!;

    [Part]
    private readonly Label crownText = null!;

    /// <summary>The first card of the deck.</summary>
    [Part]
    private readonly FigureView hero = null!;

    [Part]
    private readonly Button previousDeck = null!;

    [Part]
    private readonly Button nextDeck = null!;

    [Part]
    private readonly FigureView tower = null!;

    [Part]
    private readonly FigureView[] cards = [];

    [Part]
    private readonly Button battleButton = null!;

    /// <summary>All other ways to play.</summary>
    [Part]
    private readonly ModeButton[] modes = [];

    protected override void OnSetup()
    {
        crownText.Text = player.Crown.ToString("N0", CultureInfo.InvariantCulture);
        ShowDeck();
        previousDeck.BindToOnClick(() => ChooseDeck(-1)).DisposeOnHide(this);
        nextDeck.BindToOnClick(() => ChooseDeck(1)).DisposeOnHide(this);
        battleButton.BindToOnClick(() => battles.Play(GameMode.pvp_random)).DisposeOnHide(this);
        loginButton.BindToOnClick(() => sceneProcessor.ChangeScene(SceneProcessor.LoginScene, true, false)).DisposeOnHide(this);
        foreach (var way in modes)
            way.Button.BindToOnClick(() => battles.Play(way.Mode)).DisposeOnHide(this);

        var music = SoundSystem.PlayBGM(CommonSFXDefines.Instance.FindSFX("music_menu"));
        music?.DisposeOnHide(this);
    }

    private Task ChooseDeck(int step)
    {
        player.ChooseDeck(player.DeckIndex + step);
        ShowDeck();
        return Task.CompletedTask;
    }

    private void ShowDeck()
    {
        tower.Id = player.TowerCardInfo.Id;
        for (int i = 0; i < cards.Length; i++)
            cards[i].Id = player.UnitCardInfos[i].Id;
        hero.Id = cards[0].Id;
        hero.Area.Play(Movement.Jump);
    }
}
