namespace Vorn.Tiel.Model;

using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Links;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Texts;

/// <summary>Lets the player invite others with a link, and tells the server by whose link this player has come.</summary>
public sealed class InvitationLinkProcessor : ModelBase
{
    private readonly ICurrentLanguageTableAccessor languageTableAccessor;
    private readonly IDeepLinkProvider deepLinkProvider;
    private readonly IUserInfo userInfo;
    private readonly ITutorialModel? tutorialModel;
    private readonly RMUser user;

    public InvitationLinkProcessor(
        ICurrentLanguageTableAccessor languageTableAccessor,
        IDeepLinkProvider deepLinkProvider,
        DeepLinkReceiver deepLinkReceiver,
        ServerResponseMap responseMap,
        IUserInfo userInfo,
        ITutorialModel? tutorialModel = null
    )
    {
        (this.languageTableAccessor, this.deepLinkProvider) = (languageTableAccessor, deepLinkProvider);
        (this.userInfo, this.tutorialModel, user) = (userInfo, tutorialModel, responseMap.Get<RMUser>());
        var tags = responseMap
            .OnInitComplete.Where(static isComplete => isComplete)
            .Take(1)
            .SelectMany(_ => deepLinkReceiver.InviteUserTag);
        tags.Subscribe(static tag => Analytics.SetUserProperty("invitation", string.IsNullOrEmpty(tag) ? "False" : "True"))
            .AddToModel(this);
        tags.Where(static tag => !string.IsNullOrEmpty(tag))
            .Take(1)
            .Subscribe(tag =>
            {
                Log.Info($"InviteUserProcessor - host user tag found. {tag}");
                RequestSetHostUser(tag!, true).FireAndForget();
            })
            .AddToModel(this);
    }

    /// <summary>Whoever plays at a desk pastes the invitation where they write to others.</summary>
    /// <returns>Whether there is one now.</returns>
    public async Task<bool> ShareInvitation()
    {
        if (userInfo.PlayerTag is not { Length: > 0 } tag)
            return false;

        var texts = languageTableAccessor.GetLanguageTable();
        if (await deepLinkProvider.GetShortLink("invite", [new(DeepLinkReceiver.InviteUser, tag)], new LinkPreview(texts)) is not { } link)
            return false;

        Stage.Current.Display.Clipboard = texts?.GetStringOrDefault("invite_link_msg", "") + link.OriginalString;
        return true;
    }

    /// <summary>Whether the player may still say who has invited them: until the first lessons are over.</summary>
    public Observable<bool> IsGuest =>
        user.HostUserId.CombineLatest(tutorialModel.ObserveMainComplete(), static (host, hasLearned) => host < 1 && !hasLearned);

    /// <summary>Only new players have been invited by somebody.</summary>
    /// <param name="isInBackground">Whether the tag came with a link, and not from the player.</param>
    public async Task<bool> RequestSetHostUser(string hostUserTag, bool isInBackground = false)
    {
        if (user.HostUserId.Value >= 1)
        {
            Log.Info($"InviteUserProcessor - can not bind host user tag. current HostUserId:{user.HostUserId.Value}");
            return false;
        }

        if (tutorialModel?.GetIsComplete(ETutorialType.Main) == true)
        {
            Log.Info("InviteUserProcessor - can not bind host user tag. main tutorial was completed.");
            return false;
        }

        var request = new RequestInviteSetHost(hostUserTag);
        return await (isInBackground ? request.InBackground() : request).RequestDone();
    }

    private sealed class LinkPreview(LanguageTable? texts) : ISocialMetaTagParameterGetter
    {
        public string Title { get; } = texts?.GetStringOrDefault("invite_link_title", "Tiel") ?? "Tiel";

        public string Description { get; } = texts?.GetStringOrDefault("invite_link_info", "") ?? "";

        /// <summary>The link's settings have one.</summary>
        public string ImageUrl => "";
    }
}
