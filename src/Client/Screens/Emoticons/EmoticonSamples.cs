namespace Vorn.Tiel.UI.Samples;

using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>What players send each other in a battle, and in chats.</summary>
internal static class EmoticonSamples
{
    [Sample("emoticons")]
    public static Task Picker(Context services) => services.Open<WindowInGameEmoticonPresenter>(static w => w.Show(new Emoticons(), true));

    /// <summary>Somebody who has eight, three of them at hand.</summary>
    [Sample("emoticon_page")]
    public static async Task Page(Context services)
    {
        if (GameStandIns.Lacks<INavigationOutGameModel>(services))
            services.RegisterInstance<INavigationOutGameModel>(new NavigationOutGameModel(ENavigationType.Deck));
        SamplePlayer.Enter(
            services,
            """
            {
                "user": { "id_user": 1, "emote": "1;2;3" },
                "list_emote": { "@load": [
                    { "id_emote": 1 }, { "id_emote": 2 }, { "id_emote": 3 }, { "id_emote": 4 }, { "id_emote": 5 }, { "id_emote": 6 },
                    { "id_emote": 7 }, { "id_emote": 8 }
                ] }
            }
            """,
            Service.Of<TimeModel>(typeof(ITimeModel)),
            Service.Of<SeasonScheduleModel>(typeof(SeasonScheduleModel), typeof(ISeasonModel)),
            Service.Of<EmoticonManager>(typeof(IEmoticonManager)),
            Service.Of<EmoticonEquipController>()
        );
        await services.Open<ContentOutgameEmoticonPresenter>(static page => page.Show());
    }

    private sealed class Emoticons : IEmoticonModel
    {
        public bool Mute => false;

        public IReadOnlyList<int> EmoticonIdList => [1, 2, 3, 4, 5, 6, 7, 8];

        public IReadOnlyList<int> EmoticonIdListWithoutEquip => [9, 10, 11, 12, 13, 14];
    }
}
