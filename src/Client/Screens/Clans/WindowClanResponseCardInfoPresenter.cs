namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Platform.Text;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>Cards that the clan has given the player meanwhile, and who gave them.</summary>
[ResourceKey("Window_Clan_Response_Card_Info")]
public sealed class WindowClanResponseCardInfoPresenter : Presenter<int, int, List<string>>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly CardImageSetter? cardImageSetter;

    [Part]
    private readonly TextSetter? descText;

    [Part]
    private readonly TextSetter? nicksText;

    protected override void OnSetup(int cardId, int count, List<string> nicks)
    {
        cardImageSetter?.SetCardImage(spriteAssetContainer, tableFacade, cardId, false);
        descText?.Set(TextSetter.FromFormat("clan_donate_info", count));
        nicksText?.Set(
            TextSetter.FromMarkup(new(string.Join(", ", nicks.Select(static nick => Markup.Of($"<color=#FFA600FF>{nick}</color>")))))
        );
    }
}
