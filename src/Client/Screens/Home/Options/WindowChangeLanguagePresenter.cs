namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>All languages that the game speaks, each by its own name.</summary>
[ResourceKey("Window_Option_Change_Language")]
public sealed class WindowChangeLanguagePresenter : WindowPresenter
{
    private readonly List<SlotLanguagePresenter> slots = [];

    [Inject]
    private readonly ILanguageOptionController languageOptionController = null!;

    [Part]
    private readonly Template slotLanguage = null!;

    [Part]
    private readonly SceneObject slotLanguageNode = null!;

    protected override void OnSetup()
    {
        var codes = languageOptionController.GetSupportLanguageCodes().Where(static code => code != ELanguageCode.Undefined);
        foreach (var (place, code) in codes.Index())
        {
            if (place == slots.Count)
                slots.Add(slotLanguage.Instantiate<SlotLanguagePresenter>(slotLanguageNode.Transform));
            slots[place].HideOnHide(this).Show(code);
        }
    }
}
