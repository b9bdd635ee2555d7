namespace Vorn.Tiel.UI.Control;

using System;
using System.Collections.Generic;
using System.Linq;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>
/// A badge: a dot, a number or a mark for all that waits behind a button. Layouts name what that is
/// (<c>notiTypes=CountUnreadTextMail,CountQuestReward</c>); windows add what belongs to a single card or product.
/// </summary>
[JoinsParts("stack")]
public sealed class SlotNotiSetter : Component
{
    private readonly List<Func<INotiModel, INotiInfo?>> asked = [];
    private readonly SerialDisposable changes = new();
    private INotiInfo[] infos = [];
    private bool isReady;

    [Inject]
    private readonly INotiModel? notiModel; // none in battles

    [Part]
    private readonly ENotiType[] notiTypes = [];

    [Part]
    private readonly StateActivator stateActivator = null!;

    [Part]
    private readonly Label? redNumberText;

    [Part]
    private readonly Label? greenNumberText;

    /// <summary>Counts one more thing, until what it answers is disposed.</summary>
    public IDisposable BindTo(ENotiWithParamType type, int id) => Bind(model => model.GetNotiInfo(type, id));

    public IDisposable BindTo(ENotiWithParamType type, int id, int param2) => Bind(model => model.GetNotiInfo(type, id, param2));

    public IDisposable BindTo(ENotiWithParamType type, int param1, int param2, int param3) =>
        Bind(model => model.GetNotiInfo(type, param1, param2, param3));

    protected override void OnWake()
    {
        asked.InsertRange(0, notiTypes.Select(static type => (Func<INotiModel, INotiInfo?>)(model => model.GetNotiInfo(type))));
        isReady = true;
        Rebind();
    }

    protected override void OnDestroy()
    {
        isReady = false;
        changes.Dispose();
    }

    private IDisposable Bind(Func<INotiModel, INotiInfo?> ask)
    {
        asked.Add(ask);
        Rebind();
        return Disposable.Create(
            (this, ask),
            static bound =>
            {
                bound.Item1.asked.Remove(bound.ask);
                bound.Item1.Rebind();
            }
        );
    }

    /// <summary>Follows everything anew; what it is now is shown once.</summary>
    private void Rebind()
    {
        if (!isReady)
            return;

        infos = notiModel is { } model ? [.. asked.Select(ask => ask(model)).OfType<INotiInfo>()] : [];
        changes.Disposable = Disposable.Combine([
            .. infos.Select(info => info.Value.Skip(1).Subscribe(this, static (_, badge) => badge.Refresh())),
        ]);
        Refresh();
    }

    private void Refresh()
    {
        var shown = infos
            .GroupBy(static info => info.IconType, static info => info.Value.CurrentValue)
            .OrderBy(static group => group.Key)
            .Select(static group => (Icon: group.Key, Count: group.Sum()))
            .FirstOrDefault(static group => group.Count > 0);
        stateActivator.SetState(shown.Count > 0 ? $"{shown.Icon}" : "None");
        if (shown.Icon == ENotiIconType.RedNumber)
            redNumberText.SetTextIfNotNull($"{shown.Count}");
        else if (shown.Icon == ENotiIconType.GreenNumber)
            greenNumberText.SetTextIfNotNull($"{shown.Count}");
    }
}
