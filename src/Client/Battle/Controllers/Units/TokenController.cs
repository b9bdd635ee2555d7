namespace Vorn.Tiel.HostRender.Controller;

using R3;
using Vorn.Tiel.Host.GameData;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.UI;

/// <summary>Shows a unit's tokens, and celebrates new ones.</summary>
public sealed class TokenController : UnitController, ITokenController
{
    private readonly ReactiveProperty<int> curToken = new();
    private readonly ReactiveProperty<int> maxToken = new();
    private readonly Subject<TokenChanged> onTokenChanged = new();
    private readonly FloatingSlot<FloatingUnitToken> tokenUI = new();

    public string VfxIdTokenChange { get; init; } = "";

    /// <summary>Lit while there are as many as there can be.</summary>
    public SceneObject? MaxTokenVfx { get; init; }

    public void OnTokenChanged(UnitData unitData, int prevToken, int nextToken)
    {
        if (Unit is not { IsRunning: true })
            return;

        Hold(VfxIdTokenChange, true);
        onTokenChanged.OnNext(new TokenChanged(prevToken, nextToken));
    }

    public override void Begin()
    {
        base.Begin();
        tokenUI.Show(this, widget => widget.Show(curToken, maxToken, onTokenChanged));
    }

    public override void OnTick(int tick, IHREntity entity)
    {
        if (!Unit!.IsRunning)
            return;

        (curToken.Value, maxToken.Value) = (Data?.Token ?? 0, Card?.TokenMax ?? 0);
        if (maxToken.Value > 0)
            MaxTokenVfx?.SetActive(curToken.Value >= maxToken.Value);
    }

    public override void End()
    {
        base.End();
        (curToken.Value, maxToken.Value) = (0, 0);
        MaxTokenVfx?.SetActive(false);
    }
}
