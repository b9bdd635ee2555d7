namespace Vorn.Tiel.HostRender.Entity;

using global::System;
using global::System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Effects;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.HostRender.Utility;
using Vorn.Tiel.HostRender.View;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>What lies behind the two boards.</summary>
public class BackgroundViewData : Component, IHasVFXPlayer
{
    private readonly bool[] isDark = new bool[2];
    private Animator? animator;

    [Inject]
    private IWorldObserver worldObserver = null!;

    [Inject]
    private TableFacade tableFacade = null!;

    [Inject]
    private InGameSceneParameter inGameSceneParameter = null!;

    /// <summary>What the opponent's side is darkened with.</summary>
    public SceneObject EnemyBackGround { get; init; } = null!;

    public VFXPlayer? VFXPlayer { get; private set; }

    /// <summary>Puts a player's skin on that side.</summary>
    public async Task ChangeSkin(FactionType faction, int skinId)
    {
        HrLogger.d($"ChangeSkin faction:{faction}, skin:{skinId}");
        await Stage.NextFrame();
        if (HrUtility.IsInfHardMode(worldObserver.GameMode))
            await Apply(faction, "hard");
        if (skinId != 0)
            await Apply(faction, tableFacade.GetTable<TableBattleSkin>().GetValue(skinId, true)!.rid_mat);
    }

    /// <summary>Darkens a side once, however often it is asked to, or neither side.</summary>
    public void CombineDarken(FactionType faction, bool darken)
    {
        if (!darken)
        {
            VFXPlayer?.Stop(HostRenderConst.CombineDarkenVFX);
            Array.Clear(isDark);
        }
        else if (!isDark[(int)faction])
        {
            isDark[(int)faction] = true;
            VFXPlayer?.Play(
                HostRenderConst.CombineDarkenVFX,
                faction == FactionType.Enemy ? EnemyBackGround : Object,
                VFXPlayerParameter.Empty
            );
        }
    }

    /// <summary>Without such a skin the ground stays as it is.</summary>
    private async Task Apply(FactionType faction, string skin)
    {
        var key = $"{skin}_{(faction == FactionType.Ally ? "Bottom" : "Top")}";
        if (await Stage.Assets.LoadAsync<GroundSkin>(key) is { } found)
            Object.GetComponent<GroundGraphic>()?.SetSkin(faction, found);
        else
            HrLogger.e($"-76105|failed to load material - skin_id:{skin}, key:{key}");
    }

    /// <summary>It appears as the battle begins. Who comes back to one finds it there.</summary>
    protected override void OnWake()
    {
        VFXPlayer = Object.GetComponentInChildren<VFXPlayer>(true);
        animator = Object.GetComponentInChildren<Animator>(true);
        if (animator == null || inGameSceneParameter is not { reconnected: false })
            return;

        animator.SetTrigger(AnimTrigger.BeforeEnter);
        worldObserver
            .HostState.Where(static state => state == GameState.Playing)
            .Take(1)
            .Subscribe(_ => animator.SetTrigger(AnimTrigger.Enter));
    }
}
