namespace Vorn.Tiel.UI;

using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>Emoticons and phrases to choose from in a battle. Whoever goes on playing instead has chosen, too: a press beside it closes it.</summary>
[ResourceKey("Window_InGame_Emoticon")]
public sealed class WindowInGameEmoticonPresenter : EmoticonInputPresenterBase
{
    private readonly Subject<int> onDialogClick = new();

    [Part]
    private readonly Button[] dialogButtons = [];

    /// <summary>Phrases from 1 on.</summary>
    public Observable<int> OnDialogClick => onDialogClick;

    protected override void OnSetup(IEmoticonModel model, bool useMuteFunction)
    {
        base.OnSetup(model, useMuteFunction);
        for (var i = 0; i < dialogButtons.Length; i++)
        {
            var id = i + 1;
            TextSetter.FromSid(EmoticonUtility.GetDialogSid(id))(dialogButtons[i].Object.GetOrAddComponent<TextSetter>());
            BindChoice(dialogButtons[i], onDialogClick, () => id);
        }

        Stage.Pointer.Pressing += OnPressing;
        Disposable.Create(this, static window => window.Stage.Pointer.Pressing -= window.OnPressing).DisposeOnHide(this);
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        onDialogClick.Dispose();
    }

    private void OnPressing(Graphic? pressed)
    {
        if (pressed?.Object.GetComponentInParent<WindowInGameEmoticonPresenter>() != this)
            Hide();
    }
}
