namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Shows one thing that the last battle has changed, when its turn comes.</summary>
public abstract class BattleResultPlayer : Component, IBattleResultPlayer
{
    [Inject]
    private readonly IBattleResultSequenceProcessor? battleResultSequenceProcessor; // none where nobody is logged in

    /// <summary>None unless a battle led here.</summary>
    [Inject]
    private readonly OutGameSceneParameter.LastBattleResultInfo? lastBattleResult;

    [Part]
    private readonly int priority = 0;

    public int Priority => priority;

    protected OutGameSceneParameter.LastBattleResultInfo? LastBattleResult => lastBattleResult;

    public abstract Task Play();

    protected override void OnWake() => battleResultSequenceProcessor?.Register(this);

    protected override void OnDestroy() => battleResultSequenceProcessor?.Unregister(this);
}
