namespace Vorn.Tiel.UI;

using System.Threading.Tasks;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Reminds the player of invitations now and then.</summary>
public interface IInviteAdProcessor
{
    /// <summary>Ends when the player has seen it, or at once when it isn't shown.</summary>
    /// <returns>Whether it was shown.</returns>
    Task<bool> ShowInviteAd(bool checkCoolTime);

    /// <summary>Lets as much time pass before the next one as if it had been shown now.</summary>
    void Postpone();
}

/// <inheritdoc cref="IInviteAdProcessor"/>
public sealed class InviteAdProcessor(
    TableFacade tableFacade,
    IInviteEntryModel inviteEntryModel,
    ITimeModel timeModel,
    RootCanvasPresenterFactory rootCanvasPresenterFactory,
    Preferences preferences
) : IInviteAdProcessor
{
    private const string PrefKeyLastShowInviteAdTime = "LAST_SHOW_INIVITE_AD_TIME";
    private const int ManyEntries = 5;
    private const int ThreeDays = 259_200;

    public async Task<bool> ShowInviteAd(bool checkCoolTime)
    {
        if (checkCoolTime)
        {
            var coolTime = tableFacade.GetIntValueOrDefault("inv_ad_popup_cooltime", ThreeDays);
            var now = timeModel.GetServerUnixTimestamp();
            var last = preferences.GetInt(PrefKeyLastShowInviteAdTime);
            if (now - last <= coolTime)
            {
                Log.Info($"skip invite ad popup - elpasedTime: {now - last}, coolTime: {coolTime}");
                return false;
            }

            preferences.Set(PrefKeyLastShowInviteAdTime, now);
        }

        return await (
            inviteEntryModel.InviteEntryCount.CurrentValue >= ManyEntries
                ? Show<WindowInviteAdOver5Presenter>()
                : Show<WindowInviteAdUnder5Presenter>()
        );
    }

    public void Postpone() => preferences.Set(PrefKeyLastShowInviteAdTime, timeModel.GetServerUnixTimestamp());

    /// <summary>For developers: the next chance to show it is taken.</summary>
    public void CheatResetCoolTime() => preferences.Set(PrefKeyLastShowInviteAdTime, 0);

    private async Task<bool> Show<T>()
        where T : Presenter
    {
        if (await rootCanvasPresenterFactory.Open<T>(static window => window.Show()) is not { } window)
            return false;

        await window.OnHideAsObservable().FirstAsync();
        return true;
    }
}
