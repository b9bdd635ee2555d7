namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>A card whose skill runs on until it is switched off. Some grow by levels meanwhile, and cost mana every second.</summary>
[JoinsParts]
public sealed class CardEnhancementPresenter : Presenter<IInGameUnitCardSlot, FactionType>, IFrameStep
{
    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    /// <summary>Not there for a skill without levels.</summary>
    [Part]
    private readonly SceneObject levelRoot = null!;

    /// <summary>In its place: the skill runs, and that is all.</summary>
    [Part]
    private readonly SceneObject runningMark = null!;

    [Part]
    private readonly Label lvText = null!;

    /// <summary>Mana that it costs every second.</summary>
    [Part]
    private readonly Label upkeepText = null!;

    /// <summary>The way to the next level.</summary>
    [Part]
    private readonly BarImageScaler? lvUpTimer;

    /// <summary>Shows while the skill runs.</summary>
    [Part]
    private readonly SceneObject activeSkillRoot = null!;

    private IInGameUnitCardSlot cardSlot = null!;
    private FactionType faction;
    private int shownLevel;

    public int[] CardIds { get; set; } = [];

    /// <summary>What the skill costs before it runs, for cards whose price depends on its level.</summary>
    public int DefaultManaCost { get; set; } = 50;

    /// <summary>Whether the slot shows this price.</summary>
    public bool OverrideManaCost => cardSlot.Power.CurrentValue == cardSlot.MaxPower && cardSlot.CardSkillManaCost.CurrentValue == 0;

    public int ManaCost { get; private set; }

    public bool IsFor(int cardId) => CardIds.Contains(cardId);

    void IFrameStep.OnFrame()
    {
        if (!IsShow)
            return;

        var tick = worldObserver.TickValue.CurrentValue;
        var enhancement = worldObserver.GetBoard(faction).BoardData?.GetCardEnhancements(cardSlot.CardId);
        var isRunning = enhancement?.IsRunning(tick) == true;
        activeSkillRoot.SetActive(isRunning);
        ManaCost = isRunning ? enhancement!.GetPerSecManaCost(tick) : DefaultManaCost;
        if (!isRunning)
            return;

        var hasLevels = enhancement!.Const.TimeLevelUp > 0;
        levelRoot.SetActive(hasLevels);
        runningMark.SetActive(!hasLevels);
        if (!hasLevels)
            return;

        var level = enhancement.GetLevel(tick) + 1;
        lvUpTimer?.Rate = GetRate(enhancement, level, tick);
        if (level == shownLevel)
            return;

        shownLevel = level;
        lvText.Text = $"{level}";
        upkeepText.Text = $"-{ManaCost}";
        lvText.Area.Play(Movement.Jump);
    }

    protected override void OnSetup(IInGameUnitCardSlot cardSlot, FactionType factionType)
    {
        (this.cardSlot, faction, shownLevel, ManaCost) = (cardSlot, factionType, 0, DefaultManaCost);
        activeSkillRoot.SetActive(false);
    }

    private static float GetRate(CardEnhancementData enhancement, int level, int tick) =>
        level > enhancement.Const.MaxLevel
            ? 1
            : (tick - enhancement.StartTick) % enhancement.Const.TimeLevelUp / (float)enhancement.Const.TimeLevelUp;
}
