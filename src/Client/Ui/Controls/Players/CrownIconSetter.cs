namespace Vorn.Tiel.UI.Control;

using System;
using System.Threading.Tasks;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;

/// <summary>The crown beside a player's crowns: a special one for those who were the first to have so many.</summary>
[JoinsParts("picture")]
public sealed class CrownIconSetter : Component
{
    private readonly CompositeDisposable compositeDisposable = [];
    private int calls;

    /// <summary>None before it wakes, and it may be filled while it is still switched off.</summary>
    [Inject]
    private readonly ISpriteAssetContainer? spriteAssetContainer;

    /// <inheritdoc cref="spriteAssetContainer"/>
    [Inject]
    private readonly ICrownRecordModel? crownRecordModel;

    /// <summary>The picture of the part itself, unless the layout names another.</summary>
    [Part]
    private readonly Image? icon;

    /// <summary>Follows the player's records.</summary>
    public void SetCrownIcon(int userId) => Follow(userId, static (model, user, _) => model.GetCrownRecord(user), 0);

    /// <summary>The crown that the player had when a battle began. The first new record shows that of today.</summary>
    public void SetCrownIcon(int userId, int battleId) =>
        Follow(userId, static (model, user, battle) => model.GetCrownRecord(user, battle), battleId);

    public async Task SetCrownIcon(ECrownRecordType type)
    {
        var call = ++calls;
        if (
            spriteAssetContainer is null
            || await spriteAssetContainer.GetSprite(SpriteNameUtility.GetCrownIconName(type), true) is not { } sprite
        )
            return;

        if (call == calls && !IsDestroyed)
            (icon ?? Object.GetComponent<Image>() ?? Object.AddComponent(new Image())).Sprite = sprite;
    }

    protected override void OnDestroy() => compositeDisposable.Dispose();

    private void Follow(int userId, Func<ICrownRecordModel, int, int, ECrownRecordType> find, int battleId)
    {
        compositeDisposable.Clear();
        SetCrownIcon(crownRecordModel is null ? ECrownRecordType.Normal : find(crownRecordModel, userId, battleId)).FireAndForget();
        if (crownRecordModel is null)
            return;

        compositeDisposable.Add(crownRecordModel.OnAddCrownRecord.Subscribe(_ => SetCrownIcon(userId)));
        compositeDisposable.Add(crownRecordModel.OnResetCrownRecord.Subscribe(_ => SetCrownIcon(ECrownRecordType.Normal).FireAndForget()));
    }
}
