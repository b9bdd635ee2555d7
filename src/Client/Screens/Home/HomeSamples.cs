namespace Vorn.Tiel.UI.Samples;

using System.Threading.Tasks;
using Vorn.CommonData.Json;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Http;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>The main screen of a player who has been there for a while, and what is near it.</summary>
internal static class HomeSamples
{
    [Sample("home", OnlyInGame = true)]
    public static async Task Home(Context services)
    {
        services
            .CreateNow<ServerResponseMap>()
            .UpdateFromJson(
                VornJsonMapper.ToObject(
                    $$"""
                {
                    "user": { "nick": {{SampleWords.InJson("Mirabel")}}, "exp": 420, "level": 4, "id_card": 14040, "gold": 128450 },
                    "vbox": {
                        "id_item_1": 1010101, "id_reward_1": 1, "unlock_1": 1,
                        "id_item_2": 1010102, "id_reward_2": 1, "unlock_slot": 2, "unlock_time_u": {{ApiServerTime.GetServerUnixTimestamp()
                    + 8000}},
                        "id_item_3": 1010103, "id_reward_3": 1
                    }
                }
                """
                )
            );
        var flights = services.CreateNow<IObtainResourceManager>();
        var middle = services.CreateNow<UIRoot>().RootUITransform!;
        await flights.Emit(EObtainResourceType.Gold, EObtainerType.HUDGold, middle, 120, false, null);
        await flights.Emit(EObtainResourceType.Crown, EObtainerType.ButtonUserInfo, middle, 30, false, null);
        flights.ShowObtainText().FireAndForget();
    }

    [Sample("dialog")]
    public static Task Dialog(Context services) => services.Open<ClipImageDialogPresenter>(static clip => clip.Show(1));

    [Sample("battle-skin")]
    public static Task Skin(Context services) =>
        services.Open<WindowBattleSkinInfoPresenter>(window =>
            window.Show(services.TryResolve<TableFacade>()!.GetTable<TableBattleSkin>()[5002])
        );
}
