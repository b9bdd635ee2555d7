namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A round begins: the boss that waits at its end.</summary>
[ResourceKey("Clip_Pvp_Round_Boss_Select")]
public sealed class ClipPvpRoundBossSelectPresenter : Presenter<int, int>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter? roundText;

    [Part]
    private readonly FigureView? bossImage;

    [Part]
    private readonly TextSetter? bossTitle;

    [Part]
    private readonly TextSetter? bossName;

    protected override void OnSetup(int round, int bossId)
    {
        roundText.SetTextFormatIfNotNull("ingame_info_round", round);
        var boss = tableFacade.GetTable<TableMob>()[bossId];
        if (bossImage != null)
            bossImage.Id = bossId;
        bossTitle.SetTextIfNotNull(boss.sid_title);
        bossName.SetTextIfNotNull(boss.sid_name);
    }
}
