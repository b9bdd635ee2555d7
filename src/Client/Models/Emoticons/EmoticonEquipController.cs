namespace Vorn.Tiel.Model;

using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Rules;

/// <summary>Lets the player put an emoticon into a place: first the emoticon is picked, then the place. The server hears of it at the end.</summary>
public sealed class EmoticonEquipController : ModelBase
{
    private const int MaxAttempts = 3;
    private static readonly TimeSpan AttemptBreak = TimeSpan.FromSeconds(1);

    private readonly RMUser rmUser;
    private readonly ReactiveProperty<EMode> mode = new();
    private readonly Subject<int> onEquipStart = new();
    private readonly Subject<(int EquipId, int TargetId)> onEquipComplete = new();
    private readonly Subject<int> onEquipCancel = new();

    private readonly List<int> equipEmoticons = [];

    /// <summary>The one that looks for a place; 0 for none.</summary>
    private int equipEmoticonId;
    private bool isSyncing;

    public EmoticonEquipController(ServerResponseMap responseMap)
    {
        rmUser = responseMap.Get<RMUser>();
        rmUser.OnInitComplete.Subscribe(_ => Follow()).AddToModel(this);
    }

    public enum EMode
    {
        Default = 0,

        /// <summary>A place is being looked for.</summary>
        Equipment = 1,
    }

    public ReadOnlyReactiveProperty<EMode> Mode => mode;

    public Observable<int> OnEquipStart => onEquipStart;

    public Observable<(int EquipId, int TargetId)> OnEquipComplete => onEquipComplete;

    /// <summary>The one that got no place; 0 for none.</summary>
    public Observable<int> OnEquipCancel => onEquipCancel;

    /// <summary>The places as the player has changed them.</summary>
    public IReadOnlyList<int> EquipEmoticons => equipEmoticons;

    /// <summary>Whether the server has something to hear.</summary>
    public bool IsUpdated() => !equipEmoticons.SequenceEqual(rmUser.Emoticons);

    /// <returns>Whether the server knows all places now.</returns>
    public async Task<bool> SyncEquipEmoticons()
    {
        if (!IsUpdated())
            return true;

        isSyncing = true;
        try
        {
            return await this.Insist(MaxAttempts, AttemptBreak, () => new RequestSyncEmoticon(equipEmoticons)) is not null;
        }
        finally
        {
            isSyncing = false;
        }
    }

    public async Task StartEquip(int equipEmoticonId)
    {
        if (isDisposed || isSyncing)
            return;

        CancelEquip();
        await Stage.Current.NextFrame();
        if (isDisposed)
            return;

        mode.Value = EMode.Equipment;
        this.equipEmoticonId = equipEmoticonId;
        onEquipStart.OnNext(equipEmoticonId);
    }

    /// <param name="targetEmoticonId">The one that makes room. Any other id stands for a free place.</param>
    public void FinishEquip(int targetEmoticonId)
    {
        if (isDisposed || isSyncing || equipEmoticonId == 0)
            return;

        var place = equipEmoticons.IndexOf(targetEmoticonId);
        if (place >= 0)
        {
            equipEmoticons[place] = equipEmoticonId;
            Log.Info($"[Emoticon] Switch {targetEmoticonId} => {equipEmoticonId}");
        }
        else if (equipEmoticons.Count < EmoticonRules.MostEquipped)
        {
            equipEmoticons.Add(equipEmoticonId);
            Log.Info($"[Emoticon] Equip {equipEmoticonId}");
        }
        else
        {
            (equipEmoticonId, mode.Value) = (0, EMode.Default);
            return;
        }

        onEquipComplete.OnNext((equipEmoticonId, targetEmoticonId));
        (equipEmoticonId, mode.Value) = (0, EMode.Default);
    }

    public void CancelEquip()
    {
        if (isDisposed)
            return;

        mode.Value = EMode.Default;
        onEquipCancel.OnNext(equipEmoticonId);
        equipEmoticonId = 0;
    }

    protected override void OnDispose()
    {
        mode.Dispose();
        onEquipStart.Dispose();
        onEquipComplete.Dispose();
        onEquipCancel.Dispose();
    }

    private void Follow()
    {
        var known = rmUser.Emoticons;
        known.OnReset.Subscribe(_ => equipEmoticons.Clear()).AddToModel(this);

        // A new one finds no place where the player has filled the last one meanwhile.
        known
            .OnAdd.Where(added => equipEmoticons.Count < EmoticonRules.MostEquipped && !equipEmoticons.Contains(added.Value))
            .Subscribe(added => equipEmoticons.Add(added.Value))
            .AddToModel(this);
        known.OnReplace.Subscribe(replaced => Replace(replaced.Index, replaced.NewValue)).AddToModel(this);
        known
            .OnRemove.Where(removed => removed.Index < equipEmoticons.Count)
            .Subscribe(removed => equipEmoticons.RemoveAt(removed.Index))
            .AddToModel(this);
        equipEmoticons.AddRange(known);
    }

    private void Replace(int index, int emoticonId)
    {
        if (index < equipEmoticons.Count)
            equipEmoticons[index] = emoticonId;
        else
            Log.Error("-76355|Failed sync emoticons - ");
    }
}
