namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>Tells the player who was the first of the season to have so many crowns.</summary>
public sealed class CrownRecordToasts : ModelBase
{
    public CrownRecordToasts(INotiMessage notiMessage, ICrownRecordModel records) =>
        records
            .OnAddCrownRecord.Subscribe(record =>
                notiMessage
                    .Show<NotiMessageUserClanTextPresenter>()
                    .Subscribe(toast => toast.Show(record, TextSetter.FromFormat("season_first_score", record.Type.GetCrown())))
            )
            .AddToModel(this);
}
