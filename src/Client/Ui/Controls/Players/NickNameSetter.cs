namespace Vorn.Tiel.UI.Control;

using System;
using R3;
using SkiaSharp;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>A player's name, in a colour of its own for those who hold the season's pass.</summary>
[JoinsParts("label")]
public sealed class NickNameSetter : Component
{
    private static readonly SKColor DorozPassColor = new(0xFFFF9EE6);

    /// <summary>The colour needs it on light grounds.</summary>
    private const float DorozPassEdge = 6;

    /// <summary>So that ten Korean, Japanese or Chinese signs have room where ten letters have.</summary>
    private const float SmallestScale = 0.5f;

    private readonly SerialDisposable disposables = new();

    /// <summary>As the layout has it; without one it suits the ground.</summary>
    private SKColor? usualInk;
    private float usualEdge;
    private bool isKnown;

    [Part]
    private readonly SceneObject? bgRoot;

    [Part]
    private readonly Label? nickText;

    /// <summary>The letters of the part itself, unless the layout names others.</summary>
    private Label? Text => nickText ?? Object.GetComponent<Label>();

    public void Set(string nick, bool pass)
    {
        disposables.Disposable = null;
        UpdateUI(nick, pass);
    }

    /// <summary>Follows the pass until the presenter hides.</summary>
    public void Set(string nick, Observable<bool> pass, PresenterBase presenter) => Set(Observable.Return(nick), pass, presenter);

    /// <summary>Follows both until the presenter hides.</summary>
    public void Set(Observable<string> nick, Observable<bool> pass, PresenterBase presenter)
    {
        disposables.Disposable = nick.CombineLatest(pass, static (n, p) => (n, p)).Subscribe(this, static (v, s) => s.UpdateUI(v.n, v.p));
        Disposable.Create(disposables, static d => d.Disposable = null).DisposeOnHide(presenter);
    }

    protected override void OnDestroy() => disposables.Dispose();

    private void UpdateUI(string nick, bool pass)
    {
        bgRoot.SetActiveIfNotNull(pass);
        if (Text is not { } label)
            return;

        if (!isKnown)
            (usualInk, usualEdge, isKnown) = (label.Ink, label.Edge, true);
        label.SmallestScale = SmallestScale;
        label.Text = nick;
        label.Ink = pass ? DorozPassColor : usualInk;
        label.Edge = pass ? Math.Max(usualEdge, DorozPassEdge) : usualEdge;
    }
}
