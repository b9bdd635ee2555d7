namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>A skin of the battlefield, large. Any tap closes it.</summary>
[ResourceKey("Window_Battle_Skin_Info")]
public sealed class WindowBattleSkinInfoPresenter : Presenter<tc_battle_skin>
{
    [Part]
    private readonly TextSetter titleText = null!;

    [Part]
    private readonly BattleSkinPicture image = null!;

    protected override void OnSetup(tc_battle_skin skin)
    {
        titleText.SetText(skin.sid_name);
        image.Show(skin);
    }
}
