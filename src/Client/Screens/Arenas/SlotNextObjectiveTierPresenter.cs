namespace Vorn.Tiel.UI;

using System.Numerics;
using R3;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;
using Vorn.Tiel.Texts;
using Vorn.Tiel.UI.Control;

/// <summary>
/// Floats over the lower end of a long road and names the next great reward that isn't in sight yet; a tap leads there. The piece
/// <c>NextObjective</c> draws it; what it stands in hides it while it is below.
/// </summary>
[JoinsParts("NextObjective")]
public sealed class SlotNextObjectiveTierPresenter : Presenter<INextObjectiveTierPresenterModel?>
{
    private Tween slide;
    private int objectiveTier;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Part]
    private readonly Button button = null!;

    [Part]
    private readonly ItemImageSetter icon = null!;

    [Part]
    private readonly SlotEmoticonPresenter emoticonIcon = null!;

    [Part]
    private readonly Label? itemCountText;

    [Part]
    private readonly TextSetter? descText;

    /// <summary>Distances from where the layout puts it.</summary>
    [Part]
    private readonly float visiblePositionY = 0;

    [Part]
    private readonly float invisiblePositionY = 240;

    [Part]
    private readonly float visibleDuration = 0.25f;

    [Part]
    private readonly float invisibleDuration = 0.15f;

    /// <summary>The text around the tier and the name of its reward.</summary>
    [Part]
    private readonly string formatStringSid = "next_objective_tier";

    protected override void OnInitialize() => Area.Offset = Area.Offset with { Y = invisiblePositionY };

    protected override void OnSetup(INextObjectiveTierPresenterModel? model)
    {
        if (model is null)
        {
            SetInvisible();
            return;
        }

        button.OnClick.Subscribe(_ => model.RequestScrollTo(objectiveTier)).DisposeOnHide(this);
        model.BottomTier.Select(model.GetNextObjectiveTier).DistinctUntilChanged().Subscribe(tier => Aim(model, tier)).DisposeOnHide(this);
    }

    private void Aim(INextObjectiveTierPresenterModel model, int tier)
    {
        objectiveTier = tier;
        if (tier < 1)
            SetInvisible();
        else if (model.GetRewardItemInfo(tier) is { IsEmpty: false } reward)
            SetVisible(model, reward, tier);
    }

    private void SetInvisible()
    {
        slide.Kill();
        slide = SlideTo(invisiblePositionY, invisibleDuration);
    }

    /// <summary>Its words change while nobody sees it.</summary>
    private void SetVisible(INextObjectiveTierPresenterModel model, ItemInfo reward, int tier)
    {
        SetInvisible();
        slide.OnComplete(() =>
        {
            if (!IsShow)
                return;

            SetData(model, reward, tier);
            slide = SlideTo(visiblePositionY, visibleDuration);
        });
    }

    private Tween SlideTo(float y, float seconds) => Area.SlideTo(new Vector2(Area.Offset.X, y), seconds);

    private void SetData(INextObjectiveTierPresenterModel model, ItemInfo reward, int tier)
    {
        var category = tableFacade.GetTable<TableItem>().GetItemCategory(reward.ItemId);
        if (descText is not null)
        {
            var name = descText.GetOrErrorString(
                category switch
                {
                    EItemCategory.battle_skin => "battle_skin",
                    EItemCategory.emote => "emote",
                    _ => tableFacade.GetItemNameSid(reward.ItemId),
                }
            );
            if (model.DescTextSetter is { } write)
                write(descText, tier, name);
            else
                descText.SetTextFormat(formatStringSid, tier, name);
        }

        this.ShowItem(reward, category, icon, emoticonIcon);
        itemCountText.SetTextIfNotNull(RewardCount.OnRoad(category, reward.ItemCount));
    }
}
