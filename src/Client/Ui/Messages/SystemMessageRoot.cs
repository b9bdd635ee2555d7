namespace Vorn.Tiel.UI;

using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <inheritdoc cref="ISystemMessage"/>
public sealed class SystemMessageRoot : Component, ISystemMessage
{
    private const float Seconds = 2;

    [Part]
    private readonly TextSetter text = null!;

    /// <summary>What comes and goes with the text.</summary>
    [Part]
    private readonly Area body = null!;

    private Tween way;

    public void ShowMessage(string sid) => ShowMessageCustom(TextSetter.FromSid(sid));

    public void ShowMessageFormat(string sid, params object[] args) => ShowMessageCustom(TextSetter.FromFormat(sid, args));

    public void ShowMessageCustom(TextSetter.Setter setter)
    {
        way.Kill();
        body.Object.SetActive(true);
        text.Set(setter);
        body.Play(Movement.Enter);
        Stage.Pointer.PlaySound?.Invoke("notice");
        way = Tween.Wait(Seconds).InRealTime().EndingWith(this).OnComplete(Leave);
    }

    protected override void OnWake() => body.Object.SetActive(false);

    private void Leave() => way = body.Play(Movement.Leave).OnComplete(() => body.Object.SetActive(false));
}
