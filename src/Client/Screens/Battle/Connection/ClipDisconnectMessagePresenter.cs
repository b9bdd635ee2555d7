namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>The other player has lost the connection, or is there again.</summary>
[ResourceKey("Clip_Disconnect_Message")]
public sealed class ClipDisconnectMessagePresenter : Presenter<bool>
{
    private const string OpponentUserConnected = "txt_connected";
    private const string OpponentUserDisConnected = "txt_disconnected";

    [Part]
    private readonly TextSetter? text;

    /// <summary>In seconds.</summary>
    public float Duration { get; set; } = 3;

    protected override void OnSetup(bool disconnected)
    {
        if (text == null)
        {
            Log.Error("-76267|Clip Disconnect Message Presenter need text");
            Hide();
            return;
        }

        text.SetText(disconnected ? OpponentUserDisConnected : OpponentUserConnected);
        Observable
            .Timer(TimeSpan.FromSeconds(Duration), Stage.TimeProvider)
            .Subscribe(this, static (_, clip) => clip.Hide())
            .DisposeOnHide(this);
    }
}
