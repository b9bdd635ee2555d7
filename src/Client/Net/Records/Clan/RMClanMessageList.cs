namespace Vorn.Tiel.ApiServerResponseMap;

using System;
using System.Linq;
using R3;
using Vorn.ApiServerResponseMap;
using Vorn.CommonData.Json;

/// <summary>The board of the player's clan.</summary>
public sealed class RMClanMessageList : AnnotatedList<ClanMessage, int>
{
    private readonly ReactiveProperty<int> maxId = new(0);
    private Func<int, bool>? canInsert;

    /// <summary>The newest message since the board was last emptied.</summary>
    public ReadOnlyReactiveProperty<int> MaxId => maxId;

    /// <summary>Says of which clans messages are taken; without it none are.</summary>
    public void SetCanInsert(Func<int, bool>? predicate) => canInsert = predicate;

    /// <summary>Takes a new message of the right clan. One that is there already stays as it is.</summary>
    public override void Insert(JsonData json)
    {
        var message = new ClanMessage();
        message.UpdateFromJson(json);
        if (IgnoreRaiseException && Container.ContainsKey(message.MessageId) || canInsert?.Invoke(message.ClanId) != true)
            return;

        Add(message);
        maxId.Value = Math.Max(maxId.Value, message.MessageId);
    }

    /// <summary>Puts back messages that were kept elsewhere.</summary>
    public void AddInfos(JsonData? messages)
    {
        if (messages is not { IsArray: true })
            return;

        foreach (var message in messages)
        {
            if (message is not null)
                Insert(message);
        }
    }

    public void ClearAll()
    {
        Clear();
        maxId.Value = 0;
    }

    public int GetMaxMessageId() => Container.Keys.DefaultIfEmpty(0).Max();

    protected override void OnDispose()
    {
        base.OnDispose();
        maxId.Dispose();
    }
}
