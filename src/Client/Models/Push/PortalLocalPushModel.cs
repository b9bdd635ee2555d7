namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using R3;
using Vorn.CommonData;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Lets the game-platform service call the player back.</summary>
public sealed class PortalLocalPushModel : VornLocalPushModelBase
{
    private readonly IPortalService portal;
    private readonly IPushOptionController pushOptions;
    private readonly JsonCacheFileReference reservedIds;
    private bool isLoaded;

    public PortalLocalPushModel(
        IPortalService portal,
        ServerResponseMap responseMap,
        TableFacade tableFacade,
        ITimeModel timeModel,
        IPushOptionController pushOptions,
        ICurrentLanguageTableAccessor texts,
        UserFolder userFolder,
        ISeasonModel? seasonModel = null,
        IAttendanceEventModel? attendance = null,
        IChallengeModel? challengeModel = null,
        IChallengeContentOpen? challengeContentOpen = null
    )
    {
        (this.portal, this.pushOptions) = (portal, pushOptions);
        reservedIds = new JsonCacheFileReference(userFolder.Path, "localPushIds.json");
        var (boxes, last) = (responseMap.Get<RMVBox>(), responseMap.Get<RMLastTimestamp>());
        var rewards = tableFacade.GetTable<TableReward>();
        if (seasonModel != null)
            AddLocalPushRegister(new LocalPushModel.LocalPushRegisterSeason(texts, pushOptions, seasonModel));
        AddLocalPushRegister(new LocalPushModel.LocalPushRegisterVictoryBox(texts, pushOptions, boxes));
        AddLocalPushRegister(new LocalPushModel.LocalPushRegisterDailyGift(texts, pushOptions, tableFacade, responseMap.Get<RMQuest>()));
        AddLocalPushRegister(new LocalPushModel.LocalPushRegisterCanOpenVictoryBoxWithAd(texts, pushOptions, boxes));
        AddLocalPushRegister(new LocalPushModel.LocalPushRegisterOpenedQueueVictoryBox(texts, pushOptions, boxes, last, rewards));
        AddLocalPushRegister(new LocalPushModel.LocalPushRegisterCanOpenQueueVictoryBoxWithAd(texts, pushOptions, boxes, last, rewards));
        if (challengeModel != null && challengeContentOpen != null)
        {
            AddLocalPushRegister(
                new LocalPushModel.LocalPushRegisterChallengeStart(texts, pushOptions, challengeModel, challengeContentOpen)
            );
        }

        if (attendance != null)
            AddLocalPushRegister(new LocalPushModel.LocalPushRegisterAttendance(texts, pushOptions, timeModel, attendance));

        responseMap
            .OnInitComplete.Where(static isComplete => isComplete)
            .Take(1)
            .Subscribe(_ =>
            {
                isLoaded = true;
                OnLeft(Stage.Current.IsLeft);
            })
            .AddToModel(this);
    }

    protected override bool CanReserveNotification() => isLoaded;

    protected override void OnCancelAllNotification()
    {
        if (reservedIds.ToObject<ReservedIds>() is not { PushIds.Count: > 0 } reserved)
            return;

        foreach (var id in reserved.PushIds)
            portal.CancelNotification(id.ToString(CultureInfo.InvariantCulture));
        reservedIds.Write(new ReservedIds());
    }

    /// <summary>What is past by now tells nobody anything; at night only those are called who don't mind.</summary>
    protected override void OnReserveNotification(IEnumerable<LocalPushInfo> infos)
    {
        var now = Http.ApiServerTime.GetServerUnixTimestamp();
        var wanted = infos.Where(info =>
            info.ReserveTime > now && (pushOptions.NightPush.CurrentValue || !TimeUtility.IsNightTime(info.ReserveTime))
        );
        var ids = wanted.Select(info =>
            portal.ReserveNotification(TimeUtility.TimestampToLocalDateTime(info.ReserveTime), info.Title, info.Message)
        );
        reservedIds.Write(new ReservedIds { PushIds = [.. ids.Where(static id => id > 0)] });
    }

    /// <summary>What the file holds.</summary>
    public sealed class ReservedIds
    {
        public List<int> PushIds = [];
    }
}
