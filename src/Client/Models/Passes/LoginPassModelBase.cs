namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Rules;
using Vorn.Tiel.Table;

/// <inheritdoc cref="ILoginPassModelBase"/>
public abstract class LoginPassModelBase : ModelBase, ILoginPassModelBase
{
    private const int Gold = 1000;
    private const int Gem = 2000;

    private readonly TableFacade tableFacade;
    private readonly Func<GameRequest> createRequest;
    private readonly int productId;
    private readonly int dailyItem;

    /// <summary>How the tables call this pass, and the count of what it brings.</summary>
    private readonly (string Pass, string DailyCount) keys;

    protected LoginPassModelBase(ELoginPassType loginPassType, TableFacade tableFacade, ServerResponseMap responseMap, ITimeModel timeModel)
    {
        (LoginPassType, this.tableFacade) = (loginPassType, tableFacade);
        var (user, last) = (responseMap.Get<RMUser>(), responseMap.Get<RMLastTimestamp>());
        (productId, dailyItem, keys, createRequest, var start, var days, var lastReward) = loginPassType switch
        {
            ELoginPassType.LoginPass1 => (
                92001,
                Gem,
                ("login_pass", "login_pass_daily_gem"),
                () => new RequestUserLoginPass(),
                user.LoginPassTimeU,
                user.LoginPass,
                last.LoginPassReward
            ),
            _ => (
                92002,
                Gold,
                ("login_pass2", "login_pass2_daily_gold"),
                (Func<GameRequest>)(() => new RequestUserLoginPass2()),
                user.LoginPass2TimeU,
                user.LoginPass2,
                last.LoginPass2Reward
            ),
        };
        LeftTimeSec = timeModel
            .CurServerTimeStampObservable.CombineLatest(
                start,
                days,
                static (now, start, days) => Math.Max(0, start + days * ApiServerTime.DaySeconds - now)
            )
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
        IsReceivable = lastReward
            .CombineLatest(
                timeModel.UserDayStartTimestamp,
                start,
                days,
                static (last, today, start, days) => AttendanceRules.IsPassDue(start, days, last, today)
            )
            .ToReadOnlyReactiveProperty()
            .AddToModel(this);
    }

    public ELoginPassType LoginPassType { get; }

    public tc_shop_product? TcShopProduct => tableFacade.GetTable<TableShopProduct>().GetValue(productId, false);

    public bool IsHide => TcShopProduct is not { hide: < 1 };

    public ReadOnlyReactiveProperty<int> LeftTimeSec { get; }

    public ReadOnlyReactiveProperty<bool> IsReceivable { get; }

    public ItemInfo DailyReward => new(dailyItem, tableFacade.GetIntValueOrDefault(keys.DailyCount, 0));

    public bool MayExtend =>
        AttendanceRules.MayExtendPass(
            LeftTimeSec.CurrentValue,
            tableFacade.GetIntValueOrDefault($"{keys.Pass}_expiry", 0),
            tableFacade.GetIntValueOrDefault($"{keys.Pass}_expiry_max", 0)
        );

    public ItemInfo GetPurchaseReward() =>
        tableFacade.GetBonusOfPass(TcShopProduct, category => LoginPassUtility.IsLoginPassTypeItemCategory(category, LoginPassType));

    public async Task<(bool Success, List<ItemInfo>? Items)> RequestReward()
    {
        var request = createRequest();
        var items = await request.RequestObtained();
        return (!request.IsError, items);
    }
}

/// <inheritdoc/>
public sealed class LoginPass1Model(TableFacade tableFacade, ServerResponseMap responseMap, ITimeModel timeModel)
    : LoginPassModelBase(ELoginPassType.LoginPass1, tableFacade, responseMap, timeModel),
        ILoginPass1Model;

/// <inheritdoc/>
public sealed class LoginPass2Model(TableFacade tableFacade, ServerResponseMap responseMap, ITimeModel timeModel)
    : LoginPassModelBase(ELoginPassType.LoginPass2, tableFacade, responseMap, timeModel),
        ILoginPass2Model;

public static class LoginPassUtility
{
    /// <summary>Whether an item is this pass itself.</summary>
    public static bool IsLoginPassTypeItemCategory(EItemCategory category, ELoginPassType type) =>
        (category, type) is (EItemCategory.login_pass, ELoginPassType.LoginPass1) or (EItemCategory.login_pass2, ELoginPassType.LoginPass2);
}
