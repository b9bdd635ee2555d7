namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>The player's level, and how far it is to the next one.</summary>
public sealed class HUDExpBarPresenter : Presenter, IObtainer
{
    private const float SecondsToFill = 0.3f;

    private int lastExp;
    private Tween counting;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly IUserInfo userInfo = null!;

    [Inject]
    private readonly IObtainResourceManager obtainResourceManager = null!;

    [Part]
    private readonly Label? levelText;

    [Part]
    private readonly Label? expText;

    [Part]
    private readonly BarImageScaler? expGauge;

    /// <summary>Full, for players on the last level.</summary>
    [Part]
    private readonly BarImageScaler? expOverMaxGauge;

    [Part]
    private readonly Area collectTransform = null!;

    public EObtainerType ObtainerType => EObtainerType.HUDStar;

    public Transform GetTargetTransform() => collectTransform;

    public void ObtainFeedback() => collectTransform.Play(Movement.Jump);

    protected override void OnSetup()
    {
        if (levelText != null)
            userInfo.Level.SubscribeToText(levelText).DisposeOnHide(this);

        var handler = obtainResourceManager.CreateHandler(this).DisposeOnHide(this);
        Draw(userInfo.Exp.CurrentValue);
        handler.Combine(userInfo.Exp).Skip(1).Where(static now => !now.IsLocked).Subscribe(now => CountTo(now.Value)).DisposeOnHide(this);
        handler.OnUpdate.Subscribe(this, static (_, bar) => bar.ObtainFeedback()).DisposeOnHide(this);
    }

    private void CountTo(int exp)
    {
        counting.Kill();
        counting = Tween.Count(lastExp, exp, SecondsToFill, now => Draw((int)now)).EndingWith(this).InRealTime();
    }

    private void Draw(int exp)
    {
        lastExp = exp;
        try
        {
            var level = tableFacade.GetExpLevelInfo(exp);
            var isLast = level.IsOverMaxLevel;
            Draw(
                isLast ? 0 : level.Rate,
                isLast ? 1 : 0,
                isLast ? "MAX" : $"{Numerals.Write(level.CurOfSegment)}/{Numerals.Write(level.BaseOfSegment)}"
            );
        }
        catch (InvalidOperationException e)
        {
            Log.Exception(e);
            Draw(0, 0, "ERROR");
        }
    }

    private void Draw(float rate, float rateBeyond, string text)
    {
        if (expGauge != null)
            expGauge.Rate = rate;
        if (expOverMaxGauge != null)
            expOverMaxGauge.Rate = rateBeyond;
        expGauge.SetActiveIfNotNull(rateBeyond == 0);
        expOverMaxGauge.SetActiveIfNotNull(rateBeyond > 0);
        expText.SetTextIfNotNull(text);
    }
}
