namespace Vorn.Tiel.UI.Samples;

using System.Linq;
using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>Bringing others into the game.</summary>
internal static class InvitationSamples
{
    [Sample("invite")]
    public static Task Invite(Context services)
    {
        AddModels(services);
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                VornJsonMapper.ToObject(
                    """
                    {
                        "user": { "id_user": 1, "reward_entry_cnt": 1 },
                        "list_inv_entry": { "@load": [
                            { "id_user": 1, "entry_id_user": 2, "entry_id_band": 7, "reward_id_band": 3 },
                            { "id_user": 1, "entry_id_user": 3, "entry_id_band": 2, "reward_id_band": 0 },
                            { "id_user": 1, "entry_id_user": 4, "entry_id_band": 12, "reward_id_band": 10 }
                        ] }
                    }
                    """
                )
            );
        foreach (var entry in services.CreateNow<IInviteEntryModel>().InviteEntryInfos.OfType<InviteEntryInfo>())
        {
            var profile = new SimpleProfile();
            profile.UpdateFromJson(
                new JsonData
                {
                    ["id_user"] = entry.UserId,
                    ["nick"] = ClanSamples.Names[entry.UserId],
                    ["id_card"] = ClanSamples.Cards[entry.UserId],
                    ["clan_name"] = SampleWords.Clan,
                    ["clan_mark"] = entry.UserId,
                    ["crown"] = 400 * entry.UserId,
                }
            );
            entry.UpdateProfile(profile);
        }

        return services.Open<WindowInvitePresenter>(static w => w.Show());
    }

    [Sample("invite_nobody")]
    public static Task Nobody(Context services)
    {
        AddModels(services);
        return services.Open<WindowInvitePresenter>(static w => w.Show());
    }

    [Sample("invite_rewards")]
    public static Task Rewards(Context services) => services.Open<WindowInviteRewardListPresenter>(static w => w.Show());

    [Sample("invite_ad")]
    public static Task Ad(Context services) => services.Open<WindowInviteAdUnder5Presenter>(static w => w.Show());

    [Sample("invite_ad_many")]
    public static Task AdForMany(Context services) => services.Open<WindowInviteAdOver5Presenter>(static w => w.Show());

    private static void AddModels(Context services)
    {
        ClanSamples.AddModels(services);
        if (GameStandIns.Lacks<IInviteEntryModel>(services))
            Service.Register(services, [Service.Of<InviteEntryModel>(typeof(IInviteEntryModel))]);
    }
}
