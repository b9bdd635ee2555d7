namespace Vorn.Tiel;

using Vorn.Table;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Covers the screen on the way to a raid's boss.</summary>
[JoinsParts]
public sealed class ClipRaidLoading : Component
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IRaidModel raidModel = null!;

    [Part]
    private readonly FigureView? raidBossImage;

    [Part]
    private readonly TextSetter? raidTitleText;

    /// <summary>For those who have been there often enough this week.</summary>
    [Part]
    private readonly SceneObject? playCountWarningRoot;

    [Part]
    private readonly TextSetter? playCountWarningText;

    public void PlayHideAnimation() => Object.GetComponent<Animator>()?.SetTrigger("Out");

    public void Set(int raidId)
    {
        if (tableFacade.GetTable<TableRaid>().GetValue(raidId, false) is not { } row)
            return;

        if (raidBossImage != null)
            raidBossImage.Id = row.id_mob;
        raidTitleText.SetTextIfNotNull(row.sid_title);
        var isOver = raidModel is { IsOverWeeklyMaxPlayCount.CurrentValue: true };
        playCountWarningRoot.SetActiveIfNotNull(isOver);
        if (isOver && playCountWarningText != null)
        {
            var left = raidModel.ResetPlayCountTimeU.CurrentValue - ApiServerTime.GetServerUnixTimestamp();
            playCountWarningText.SetTextFormat("raid_limit_week", playCountWarningText.GetTimeFormat(left));
        }
    }
}
