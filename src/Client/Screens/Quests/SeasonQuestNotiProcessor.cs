namespace Vorn.Tiel.Model;

using System.Linq;
using R3;
using Vorn.Tiel.UI;

/// <summary>Tells the player whenever the season's quest has advanced.</summary>
public sealed class SeasonQuestNotiProcessor : ModelBase
{
    private readonly INotiMessage notiMessage;
    private readonly ISeasonQuestModel seasonQuestModel;
    private readonly SerialDisposable progress = new();

    public SeasonQuestNotiProcessor(INotiMessage notiMessage, ISeasonQuestModel seasonQuestModel)
    {
        (this.notiMessage, this.seasonQuestModel) = (notiMessage, seasonQuestModel);
        progress.AddToModel(this);
        seasonQuestModel.ProgressTier.Where(static tier => tier > 0).Subscribe(Follow).AddToModel(this);
    }

    private void Follow(int progressTier)
    {
        progress.Disposable = null;
        if (seasonQuestModel.SeasonQuestTierInfos.FirstOrDefault(info => info.Tier == progressTier) is { } tier)
            progress.Disposable = tier.Condition.Skip(1).Subscribe(condition => Tell(tier, condition));
    }

    private void Tell(SeasonQuestTierInfo tier, Condition condition)
    {
        if (condition.CurValue >= 1 && !seasonQuestModel.IsInForceComplete && tier.TcSeasonQuest.CurrentValue is { } quest)
            notiMessage.Show<NotiMessageSeasonQuestTextPresenter>().Subscribe(toast => toast.Show(condition, quest, tier.Tier));
    }
}
