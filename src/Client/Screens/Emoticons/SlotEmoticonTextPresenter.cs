namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>An emoticon, and below it what it belongs to.</summary>
[ResourceKey("Slot_Emote_Icon_Txt")]
public sealed class SlotEmoticonTextPresenter : Presenter<int, bool>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly SlotEmoticonPresenter slotEmoticonPresenter = null!;

    [Part]
    private readonly TextSetter? text;

    public bool TouchPlay
    {
        get => slotEmoticonPresenter.TouchPlay;
        set => slotEmoticonPresenter.TouchPlay = value;
    }

    public bool PlaySound
    {
        get => slotEmoticonPresenter.PlaySound;
        set => slotEmoticonPresenter.PlaySound = value;
    }

    protected override void OnSetup(int emoticonId, bool active)
    {
        slotEmoticonPresenter.Show(emoticonId, active).HideOnHide(this);
        if (text is null)
            return;

        text.SetActive(false);
        if (tableFacade.GetTable<TableEmote>().GetValue(emoticonId, false) is not { } emote)
        {
            Log.Error("tcEmote is not valid");
            return;
        }

        if (tableFacade.GetTable<TableContent>().GetValue(emote.content_key, false) is not { } content)
        {
            Log.Error("tcContent is not valid");
            return;
        }

        text.SetActive(true);
        text.SetText(content.sid_name);
    }
}
