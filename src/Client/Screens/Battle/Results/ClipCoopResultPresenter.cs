namespace Vorn.Tiel.UI;

using System.Linq;
using Vorn.CommonData.Enum;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Two partners have come to the end of what has none.</summary>
[ResourceKey("Clip_Coop_All_Clear")]
public sealed class ClipCoopAllClearPresenter : SimpleClip;

/// <summary>How far two partners have come, whom they have beaten on the way, and what it has brought.</summary>
[ResourceKey("Clip_Coop_Result")]
public sealed class ClipCoopResultPresenter : ResultClip<IInGameCoopResultModel>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly TextSetter? lastWaveText;

    [Part]
    private readonly SceneObject? newRecord;

    [Part]
    private readonly SceneObject? allClearRoot;

    /// <summary>Marks those who get nothing because they have cheated.</summary>
    [Part]
    private readonly SceneObject? abusingEgoPlayerRoot;

    /// <inheritdoc cref="abusingEgoPlayerRoot"/>
    [Part]
    private readonly SceneObject? abusingOtherPlayerRoot;

    /// <summary>The bosses that were beaten, the first ones if there are more.</summary>
    [Part]
    private readonly FigureView[] bossIcons = [];

    [Part]
    private readonly SceneObject? bossIconEllipsis;

    [Part]
    private readonly SceneObject? emptyBossRoot;

    [Part]
    private readonly ResultRewards rewards = null!;

    protected override void OnSetup(IInGameCoopResultModel model)
    {
        ShowEnd(model.AllyPlayer, model.CoopPlayer, true, true, false, model.RequestClose);
        allClearRoot.SetActiveIfNotNull(model.AllClear);
        lastWaveText.SetActiveIfNotNull(!model.AllClear);
        lastWaveText.SetRawTextIfNotNull($"{model.LastWave}");
        newRecord.SetActiveIfNotNull(model.NewRecord);
        ShowBosses([.. model.GetDefeatedBoss]);

        var abusing = model.AbusingUserIds?.ToArray() ?? [];
        var isAbusing = abusing.Contains(model.AllyPlayer?.UserId ?? 0);
        abusingEgoPlayerRoot.SetActiveIfNotNull(isAbusing);
        abusingOtherPlayerRoot.SetActiveIfNotNull(abusing.Contains(model.CoopPlayer?.UserId ?? 0));
        rewards.Object.SetActive(!isAbusing);
        rewards.SetShared(model.InGameRewardInfo, model.DefaultRewardGold);
        ShowBox(model.InGameRewardInfo.BoxId, model.LastWave);
        if (model.InGameRewardInfo.Gold < model.DefaultRewardGold) // which every ticket brings
            rewards.ExplainNoBox(TextSetter.FromSid("inf_no_ticket"));
    }

    private void ShowBosses(int[] bosses)
    {
        for (var i = 0; i < bossIcons.Length; i++)
        {
            bossIcons[i].Object.SetActive(i < bosses.Length);
            bossIcons[i].Id = i < bosses.Length ? bosses[i] : 0;
        }

        bossIconEllipsis.SetActiveIfNotNull(bosses.Length > bossIcons.Length);
        emptyBossRoot.SetActiveIfNotNull(bosses.Length == 0);
    }

    /// <summary>Boxes come after a certain wave. Whoever got beyond it without one had no place for it.</summary>
    private void ShowBox(int boxId, int lastWave)
    {
        var isHard = InGameModel.GameMode is >= GameMode.inf_hard_random and <= GameMode.inf_hard_clan;
        var wave = tableFacade.GetIntValueOrDefault(isHard ? "inf_hard_victory_bag_wave" : "inf_victory_bag_wave", 0);
        var reason = TextSetter.FromFormat("battle_record_result_wave", wave + 1);
        rewards.SetBox(boxId, reason);
        if (lastWave <= wave)
            rewards.ExplainNoBox(reason);
    }
}
