namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>What a player says, beside them, for a moment.</summary>
[JoinsParts]
public sealed class SlotInGameDialogPresenter : Presenter<int>
{
    [Part]
    private readonly TextSetter messageText = null!;

    public float Duration { get; set; } = 2.4f;

    protected override void OnSetup(int dialogId)
    {
        messageText.SetText(EmoticonUtility.GetDialogSid(dialogId));
        Area.Play(Movement.Enter);
        CommonSFXDefines.Play("chat");
        Observable
            .Timer(TimeSpan.FromSeconds(Duration), Stage.TimeProvider)
            .Subscribe(this, static (_, slot) => slot.Hide())
            .DisposeOnHide(this);
    }
}
