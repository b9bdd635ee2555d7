namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Platform;

/// <inheritdoc cref="IMailBoxModel"/>
public sealed class MailBoxModel : ModelBase, IMailBoxModel
{
    private const int Tries = 3;
    private static readonly TimeSpan TryBreak = TimeSpan.FromSeconds(2);

    private readonly IUserInfo userInfo;
    private readonly IUserStateModel userStateModel;
    private readonly RMMailBox mails;
    private readonly MailBoxServerCacheModel cache;
    private readonly Preferences preferences;
    private readonly Subject<int> onRead = new();
    private Task<bool>? request;

    public MailBoxModel(
        IUserInfo userInfo,
        IUserStateModel userStateModel,
        ServerResponseMap responseMap,
        ServerCacheModel serverCacheModel,
        Preferences preferences
    )
    {
        (this.userInfo, this.userStateModel, this.preferences) = (userInfo, userStateModel, preferences);
        (mails, cache) = (responseMap.Get<RMMailBox>(), serverCacheModel.MailBox);
        MailCount = mails.Container.ObserveCount(true).ToReadOnlyReactiveProperty().AddToModel(this);
        if (!userStateModel.MailRequested)
        {
            responseMap
                .OnInitComplete.Where(static isComplete => isComplete)
                .Take(1)
                .Subscribe(_ => (request = Fetch(true)).FireAndForget())
                .AddToModel(this);
        }
    }

    public ReadOnlyReactiveProperty<int> MailCount { get; }

    private string LastReadKey => $"{userInfo.UserId}_last_read_mail_id";

    private string LastIdKey => $"{userInfo.UserId}_last_mail_id";

    public Task<bool> RequestMailBox() => request is { IsCompleted: false } ? request : request = Fetch(false);

    public List<MailInfo>? GetMailInfos()
    {
        if (mails.Count() == 0)
            return null;

        // However many have come since, what waits in a letter can be taken.
        var first = mails.OrderByDescending(IsWaiting).ThenByDescending(static mail => mail.MailId).Take(ConstMailBox.MaxVisibleCount);
        List<MailInfo> shown = [.. first.OrderByDescending(static mail => mail.MailId)];
        preferences.Set(LastReadKey, shown[0].MailId);
        onRead.OnNext(shown[0].MailId);
        return shown;
    }

    public Observable<int> OnReadAsObservable() => onRead;

    public int GetReadLastMailId(int userId) => preferences.GetInt($"{userId}_last_read_mail_id");

    public bool ExistNotReceiveItemMail() => mails.Any(IsWaiting);

    public async Task<List<ItemInfo>?> RequestMailBoxReceive(int mailId)
    {
        if (mailId < 1)
            return null;

        var received = new RequestMailBoxReceive(mailId);
        var items = await received.RequestObtained();
        if (received.IsError)
            return null;

        cache.AddReceivedMailId(mailId);
        if (mails.Container.TryGetValue(mailId, out var mail))
            mail.Received.Value = true;
        mails.Save();
        return items;
    }

    public async Task<List<int>?> DeleteMails()
    {
        List<int> ids = [.. mails.Where(static mail => !mail.HasItems || mail.Received.Value).Select(static mail => mail.MailId)];
        if (ids.Count == 0 || !await new RequestMailBoxDeleteList(ids).RequestDone())
            return null;

        cache.AddDeletedMailIds(ids);
        foreach (var id in ids)
            mails.Remove(id);
        mails.Save();
        return ids;
    }

    protected override void OnDispose() => onRead.Dispose();

    private static bool IsWaiting(MailInfo mail) =>
        mail.HasItems && !mail.Received.Value && mail.ExpireTimeU > ApiServerTime.GetServerUnixTimestamp();

    private async Task<bool> Fetch(bool isInBackground)
    {
        try
        {
            if (await this.Insist(Tries, TryBreak, Create) is null)
                return false;

            TidyUp();
        }
        catch (Exception e)
        {
            Log.Exception(e);
        }

        return true;

        // A player whose mails got lost here gets all of them again.
        RequestMailBox Create()
        {
            var created = new RequestMailBox(mails.Count() == 0 ? 0 : preferences.GetInt(LastIdKey));
            return isInBackground ? created.InBackground() : created;
        }
    }

    /// <summary>What the player has done with their mails on other devices holds here, too.</summary>
    private void TidyUp()
    {
        if (isDisposed)
            return;

        preferences.Set(LastIdKey, Math.Max(preferences.GetInt(LastIdKey), mails.GetLastMailId()));
        var now = ApiServerTime.GetServerUnixTimestamp();
        foreach (var mail in mails.ToArray())
        {
            if (cache.ContainsInReceived(mail.MailId))
                mail.Received.Value = true;
            if (cache.ContainsInDeleted(mail.MailId) || mail.ExpireTimeU < now)
                mails.Remove(mail.MailId);
        }

        mails.Save();
        userStateModel.MailRequested = true;
    }
}
