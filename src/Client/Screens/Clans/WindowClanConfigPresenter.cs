namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Changes how the player's clan looks and who may join. It answers only when the player confirms.</summary>
[ResourceKey("Window_Clan_Config")]
public sealed class WindowClanConfigPresenter : WindowPresenter<IObserver<ConfigClanInfo>, int>
{
    [Inject]
    private readonly IUserClanModel userClanModel = null!;

    [Part]
    private readonly SlotClanConfigPresenter slotClanConfigPresenter = null!;

    [Part]
    private readonly Button confirmButton = null!;

    /// <summary>What the player had set when the server refused it. The next showing begins with it.</summary>
    public ConfigClanInfo? Refused { private get; set; }

    protected override void OnSetup(IObserver<ConfigClanInfo> onConfirmed, int lastChangeClanMarkTime)
    {
        var answer = new OwedAnswer<ConfigClanInfo>(onConfirmed).DisposeOnHide(this);
        var clan = userClanModel.GetCachedEgoClanInfo().ClanInfo;
        if (!clan.IsValid)
        {
            Log.Error("-76260|WindowClanConfigPresenter - setup error - EgoClanInfo is invalid");
            return;
        }

        var config =
            Refused
            ?? new ConfigClanInfo
            {
                Name = clan.ClanName.Value ?? "",
                Banner = clan.ClanBanner.Value ?? "",
                ClanMark = clan.ClanMark.Value,
                JoinMethod = clan.JoinMethod.Value,
                LimitCrown = clan.JoinLimit.Value,
                LastChangeClanMarkTime = lastChangeClanMarkTime,
            };
        Refused = null;
        slotClanConfigPresenter.HideOnHide(this).Show(config);
        confirmButton
            .AsDecision()
            .Subscribe(_ =>
            {
                answer.OnNext(config);
                Hide();
            })
            .DisposeOnHide(this);
    }
}
