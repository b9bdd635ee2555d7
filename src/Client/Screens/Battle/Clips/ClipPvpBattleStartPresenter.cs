namespace Vorn.Tiel.UI;

using Vorn.CommonData.Enum;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Both players, before the first wave.</summary>
[ResourceKey("Clip_Pvp_Battle_Start")]
public sealed class ClipPvpBattleStartPresenter : Presenter
{
    [Inject]
    private readonly IInGameModel inGameModel = null!;

    [Part]
    private readonly PlayerPlate ally = null!;

    /// <summary>The opponent, or the partner.</summary>
    [Part]
    private readonly PlayerPlate enemy = null!;

    [Part]
    private readonly SceneObject? pvpView;

    [Part]
    private readonly SceneObject? coopView;

    protected override void OnSetup()
    {
        enemy.Set(inGameModel.EnemyPlayerData, inGameModel.EnemyDeck);
        ally.Set(inGameModel.AllyPlayerData, inGameModel.AllyDeck);
        pvpView.SetActiveIfNotNull(inGameModel.RuleType == RuleType.Pvp);
        coopView.SetActiveIfNotNull(inGameModel.RuleType is RuleType.Coop or RuleType.Raid or RuleType.Racetrack);
    }
}
