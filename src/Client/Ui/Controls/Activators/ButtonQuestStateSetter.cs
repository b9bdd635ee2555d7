namespace Vorn.Tiel.UI.Control;

using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>Lets a button stand out while something waits behind it: states "Emphasis" and "None".</summary>
[JoinsParts]
public sealed class ButtonQuestStateSetter : Component
{
    private readonly CompositeDisposable bindDisposables = [];
    private INotiInfo[] notiInfos = [];

    [Inject]
    private readonly INotiModel notiModel = null!;

    [Part]
    private readonly ENotiType[] notiTypes = [];

    [Part]
    private readonly StateActivator? state;

    public void UpdateState() => state?.SetState(notiInfos.Any(static info => info.Value.CurrentValue > 0) ? "Emphasis" : "None");

    protected override void OnStart()
    {
        notiInfos = [.. notiTypes.Select(notiModel.GetNotiInfo).OfType<INotiInfo>()];
        foreach (var info in notiInfos)
            bindDisposables.Add(info.Value.Skip(1).Subscribe(this, static (_, setter) => setter.UpdateState()));
        UpdateState();
    }

    protected override void OnDestroy() => bindDisposables.Dispose();
}
