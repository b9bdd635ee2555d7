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

    /// <summary>The page of a player: only "game/emoticon_page" has one.</summary>
    [Sample("emoticon_page")]
    public static async Task Page(Context services)
    {
        if (services.TryResolve<IEmoticonManager>() != null)
            await services.Open<ContentOutgameEmoticonPresenter>(static page => page.Show());
    }

    private sealed class Emoticons : IEmoticonModel
    {
        public bool Mute => false;

        public IReadOnlyList<int> EmoticonIdList => [1, 2, 3, 4, 5, 6, 7, 8];

        public IReadOnlyList<int> EmoticonIdListWithoutEquip => [9, 10, 11, 12, 13, 14];
    }
}
