namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Host.Enum;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>A buff that grows with a score that the side collects, and how far it is to the next step. Its layout says whose it is.</summary>
public class BoardLogicBuffPresenter
    : Presenter<ReadOnlyReactiveProperty<int>, ReadOnlyReactiveProperty<int>, ReadOnlyReactiveProperty<int>>
{
    [Inject]
    private readonly IWorldObserver worldObserver = null!;

    [Part]
    private readonly Label? text;

    [Part]
    private readonly BarImageScaler? gauge;

    public BuffType BuffType { get; set; }

    public BoardLogicBuffGeneratorType GeneratorType { get; set; }

    public int CardId { get; set; }

    public bool TargetIsSameToIdCard { get; set; }

    public FactionType Faction { get; set; }

    /// <summary>Basis points as percent.</summary>
    protected static string ToPercent(int value) => Numerals.WriteShare(value / 10000.0, 1);

    protected override void OnSetup(
        ReadOnlyReactiveProperty<int> buffValue,
        ReadOnlyReactiveProperty<int> score,
        ReadOnlyReactiveProperty<int> referenceValue
    )
    {
        SetupLogicBuff(buffValue, referenceValue);
        score.CombineLatest(buffValue, GetRate).Subscribe(rate => gauge?.Rate = rate).DisposeOnHide(this);
    }

    protected virtual void SetupLogicBuff(ReadOnlyReactiveProperty<int> buffValue, ReadOnlyReactiveProperty<int> referenceValue) =>
        buffValue.Subscribe(this, static (value, widget) => widget.ShowBuff($"+{ToPercent(value)}")).DisposeOnHide(this);

    protected void ShowBuff(string value)
    {
        text.SetTextIfNotNull(value);
        Area.Play(Movement.Jump);
    }

    /// <summary>The part of the way to the next step. Where there is none, the bar is full.</summary>
    private float GetRate(int score, int buffValue)
    {
        var generator = FindGenerator();
        return generator is { ScoreUnit: >= 1 } && (generator.MaxBuffValue == 0 || buffValue < generator.MaxBuffValue)
            ? Math.Abs(score) % generator.ScoreUnit / (float)generator.ScoreUnit
            : 1;
    }

    private BoardLogicBuffGenerator? FindGenerator()
    {
        foreach (var generator in worldObserver.GetBoard(Faction).BoardData?.Scores.GetGenerators() ?? [])
            if (generator.GeneratorType == GeneratorType && generator.IdCard == CardId)
                return generator;

        return null;
    }
}
