namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The boss of a raid appears.</summary>
[ResourceKey("Clip_Raid_Boss_Spawn")]
public sealed class ClipRaidBossSpawnPresenter : Presenter<int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly FigureView? bossImage;

    [Part]
    private readonly TextSetter? title;

    protected override void OnSetup(int idRaid)
    {
        var raid = tableFacade.GetTable<TableRaid>()[idRaid];
        title.SetTextIfNotNull(raid.sid_title);
        bossImage?.Id = raid.id_mob;
    }
}

/// <summary>The boss of a raid fights differently from now on.</summary>
[ResourceKey("Clip_Raid_Boss_Phase_Transition")]
public sealed class ClipRaidBossPhaseTransitionPresenter : Presenter<int, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly FigureView? bossImage;

    [Part]
    private readonly TextSetter? phaseText;

    [Part]
    private readonly TextSetter? bossText;

    protected override void OnSetup(int raidId, int phase)
    {
        phaseText.SetTextFormatIfNotNull("raid_phase", phase);
        var raid = tableFacade.GetTable<TableRaid>()[raidId];
        bossText.SetTextIfNotNull(phase == 2 ? raid.sid_phase2 : raid.sid_phase3);
        bossImage?.Id = raid.id_mob;
    }
}
