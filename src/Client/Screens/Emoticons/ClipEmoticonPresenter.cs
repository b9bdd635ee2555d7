namespace Vorn.Tiel.UI;

using Vorn.Table;
using Vorn.Tiel.Effects;
using Vorn.Tiel.FX;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Plays an emoticon once and goes: its id, on whose side of a battle it is heard, and whether it is heard at all.</summary>
[JoinsParts("stack")]
public sealed class ClipEmoticonPresenter : Presenter<int, FXExtraInfo, bool>
{
    private Tween ending;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly EmoteView emoticon = null!;

    public float Duration { get; set; } = 2.4f;

    protected override void OnSetup(int emoticonId, FXExtraInfo side, bool playSound)
    {
        ending.Kill();
        if (tableFacade.GetTable<TableEmote>().GetValue(emoticonId, false) is not { } row)
        {
            Log.Error($"-76203|cannot find emoticon table - id:{emoticonId}");
            Hide();
            return;
        }

        emoticon.Id = emoticonId;
        Area.Play(Movement.Enter);
        if (playSound)
            CommonSFXDefines.Play(row.rid_prefab_ingame, side);
        ending = Tween.Wait(Duration).InRealTime().EndingWith(this).OnComplete(Hide);
    }

    protected override void OnHide()
    {
        base.OnHide();
        ending.Kill();
    }
}
