namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>All marks that a clan may have. A tap chooses one.</summary>
[ResourceKey("Window_Clan_Mark_Select")]
public sealed class WindowClanMarkSelectPresenter : WindowPresenter<Action<int>>
{
    private Action<int>? requestChangeMark;

    [Part]
    private readonly SceneObject clanMarkRoot = null!;

    /// <summary>The button of one mark.</summary>
    [Part]
    private readonly Template markButton = null!;

    protected override void OnInitialize()
    {
        for (var i = 1; i <= SpriteNameUtility.MaxClanMarkCount; i++)
        {
            var mark = i;
            var button = markButton.Instantiate(clanMarkRoot.Transform);
            button.GetComponentInChildren<ClanImageSetter>(true)!.SetClanMark(mark);
            button.GetComponent<Button>()!.OnClick.Subscribe(_ => Choose(mark));
        }
    }

    protected override void OnSetup(Action<int> onChosen) => requestChangeMark = onChosen;

    protected override void OnHide() => requestChangeMark = null;

    private void Choose(int mark)
    {
        requestChangeMark?.Invoke(mark);
        Hide();
    }
}
