namespace Vorn.Tiel.UI;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.HostRender.System;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.UI.Control;

/// <summary>Asks the host to let the battle run faster, or as before. Then it takes a while until it can be asked again.</summary>
[JoinsParts]
public sealed class FastModeButtonPresenter : Presenter<ReadOnlyReactiveProperty<bool>>, IFrameStep
{
    private const string FastModeCoolDownMsg = "inf_fast_cooldown_msg";

    [Inject]
    private readonly HRGame game = null!;

    [Inject]
    private readonly ISystemMessage systemMessage = null!;

    [Part]
    private readonly Button button = null!;

    /// <summary>Lit while the battle runs fast.</summary>
    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly CoolTimeShade? coolTimeBar;

    private ReadOnlyReactiveProperty<bool> fastMode = null!;

    /// <summary>Game time before which no click counts.</summary>
    private double coolTimeSec;

    /// <summary>In seconds.</summary>
    public float CoolTime { get; set; } = 3;

    void IFrameStep.OnFrame() => coolTimeBar?.Rate = Math.Max(0, (float)(coolTimeSec - Stage.Time.Now) / CoolTime);

    protected override void OnSetup(ReadOnlyReactiveProperty<bool> fastMode)
    {
        this.fastMode = fastMode;
        fastMode.Subscribe(this, static (isFast, widget) => widget.OnFastMode(isFast)).DisposeOnHide(this);
        button.OnClick.Subscribe(this, static (_, widget) => widget.OnTap()).DisposeOnHide(this);
    }

    private void OnFastMode(bool isFast)
    {
        stateActivator.SetState(isFast ? "Fast" : "Normal");
        coolTimeSec = Stage.Time.Now + CoolTime;
    }

    private void OnTap()
    {
        if (Stage.Time.Now < coolTimeSec)
        {
            systemMessage.Refuse(button.Area, FastModeCoolDownMsg);
            return;
        }

        game.RequestChangeFastMode(fastMode.CurrentValue ? 0 : 1);
        coolTimeSec = Stage.Time.Now + CoolTime;
    }
}

/// <summary>The battle runs faster from now on, or as before. A tap takes it away.</summary>
[JoinsParts]
public sealed class ClipFastModePresenter : Presenter
{
    [Part]
    private readonly Button? hideButton;

    protected override void OnSetup() => hideButton?.OnClick.Subscribe(this, static (_, clip) => clip.Hide()).DisposeOnHide(this);
}

/// <summary>Points the fast mode out, once on each device.</summary>
public sealed class FastModeTutorial : Component
{
    private const string PrefsKey = "__Clip_Fast_Mode_Tutorial__";

    [Inject]
    private readonly Preferences preferences = null!;

    [Inject]
    private readonly IInGameModel inGameModel = null!;

    [Part]
    private readonly ClipFastModePresenter fastModeTip = null!;

    /// <summary>In seconds.</summary>
    public float Delay { get; set; } = 14;

    public void ShowTutorial(bool show)
    {
        if (show)
            fastModeTip.Show();
        else
            fastModeTip.Hide();
    }

    protected override void OnStart()
    {
        if (inGameModel.CanControl && preferences.GetInt(PrefsKey, 0) == 0)
            ShowOnce(preferences).FireAndForget();
    }

    private async Task ShowOnce(Preferences preferences)
    {
        await Tween.Wait(Delay).EndingWith(this).ToAwaiter();
        if (IsDestroyed)
            return;

        ShowTutorial(true);
        preferences.Set(PrefsKey, 1);
    }
}
