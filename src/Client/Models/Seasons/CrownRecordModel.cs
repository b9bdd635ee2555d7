namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;

/// <inheritdoc cref="ICrownRecordModel"/>
public sealed class CrownRecordModel : ModelBase, ICrownRecordModel
{
    private readonly ShownSeasonOpenCache shown;
    private readonly ISeasonModel seasonModel;
    private readonly TableFacade tableFacade;
    private readonly ReactiveProperty<int> lastUpdateTime = new();
    private readonly List<CrownRecordInfo> crownRecordInfos = [];
    private readonly Subject<Unit> onResetCrownRecord = new();
    private readonly Subject<CrownRecordInfo> onAddCrownRecord = new();

    public CrownRecordModel(
        ServerResponseMap responseMap,
        ServerCacheModel serverCacheModel,
        ISeasonModel seasonModel,
        TableFacade tableFacade
    )
    {
        shown = serverCacheModel.ShownSeasonOpen;
        (this.seasonModel, this.tableFacade) = (seasonModel, tableFacade);
        ExistUnreadRecord = shown
            .ReadCrownRecordVersion.CombineLatest(lastUpdateTime, static (read, last) => read < last)
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
        responseMap
            .OnInitComplete.Where(static isComplete => isComplete)
            .Take(1)
            .Subscribe(_ => Follow(responseMap.Get<RMCrownRecord>()))
            .AddToModel(this);
        seasonModel.OnChangeSeason.Subscribe(_ => RemoveAllRecord()).AddToModel(this);
    }

    public Observable<CrownRecordInfo> OnAddCrownRecord => onAddCrownRecord;

    public Observable<Unit> OnResetCrownRecord => onResetCrownRecord;

    public ReadOnlyReactiveProperty<bool> ExistUnreadRecord { get; }

    public IReadOnlyList<CrownRecordInfo> CrownRecordInfos => crownRecordInfos;

    public ECrownRecordType GetCrownRecord(int userId) =>
        crownRecordInfos.Where(info => info.UserId == userId).Select(static info => info.Type).DefaultIfEmpty().Max();

    public ECrownRecordType GetCrownRecord(int userId, int battleId) =>
        crownRecordInfos.Where(info => info.UserId == userId && info.BattleId < battleId).MaxBy(static info => info.BattleId)?.Type
        ?? ECrownRecordType.Normal;

    public void ReadCurCrownRecord() => shown.SetReadCrownRecordVersion(lastUpdateTime.Value);

    public bool IsEnableCrownRecordEvent(int seasonId) => tableFacade.IsEnableCrownRecordEvent(seasonId);

    protected override void OnDispose()
    {
        crownRecordInfos.Clear();
        onResetCrownRecord.Dispose();
        onAddCrownRecord.Dispose();
        lastUpdateTime.Dispose();
    }

    /// <summary>What was there before the login is no news.</summary>
    private void Follow(RMCrownRecord records)
    {
        crownRecordInfos.AddRange(
            records
                .Where(record => record.Season == seasonModel.SeasonId.CurrentValue && IsEnableCrownRecordEvent(record.Season))
                .Select(static record => new CrownRecordInfo(record))
        );
        records
            .Container.OnAdd.Select(static added => added.Value)
            .Where(record => IsEnableCrownRecordEvent(record.Season))
            .Subscribe(AddRecord)
            .AddToModel(this);
        records.Container.OnReset.Subscribe(_ => RemoveAllRecord()).AddToModel(this);
    }

    private void AddRecord(CrownRecordSchema schema)
    {
        var info = new CrownRecordInfo(schema);
        if (crownRecordInfos.FindIndex(known => known.Type == info.Type) is >= 0 and var index)
            crownRecordInfos.RemoveAt(index);
        crownRecordInfos.Add(info);
        lastUpdateTime.Value = crownRecordInfos.Max(static known => known.Timestamp);
        onAddCrownRecord.OnNext(info);
    }

    private void RemoveAllRecord()
    {
        crownRecordInfos.Clear();
        lastUpdateTime.Value = 0;
        onResetCrownRecord.OnNext(Unit.Default);
    }
}
