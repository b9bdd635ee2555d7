namespace Vorn.Tiel.UI;

using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;
using EMasteryBuffType = global::TableExtension.EMasteryBuffType;
using TableMasteryUtility = global::TableExtension.TableMasteryUtility;

/// <summary>What somebody's masteries come to: the abilities one by one, then each value with all that raises it.</summary>
[ResourceKey("Window_Mastery_Info")]
public sealed class WindowMasteryInfoPresenter : WindowPresenter<IEnumerable<IMastery>, bool>
{
    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly PoolingPresenterFactory poolingPresenterFactory = null!;

    [Part]
    private readonly Area specialRoot = null!;

    [Part]
    private readonly Area normalRoot = null!;

    [Part]
    private readonly SceneObject emptyRoot = null!;

    /// <summary>Explains how masteries work, to those who look at their own.</summary>
    [Part]
    private readonly SceneObject descriptionObject = null!;

    protected override void OnSetup(IEnumerable<IMastery> masteries, bool showDescription)
    {
        var held = masteries.Where(static mastery => mastery.Point.CurrentValue > 0).OrderBy(static mastery => mastery.Id).ToArray();
        descriptionObject.SetActive(showDescription);
        emptyRoot.SetActive(held.Length == 0);
        ShowAll(
                held.Where(static mastery => mastery.TcMastery.GetBuffType() == EMasteryBuffType.ability)
                    .Select(static mastery => new MasteryEffect(mastery.TcMastery.rid_icon, mastery.TcMastery.GetDescription(), "")),
                held.Where(static mastery => mastery.TcMastery.GetBuffType() == EMasteryBuffType.stat)
                    .GroupBy(static mastery => mastery.TcMastery.GetBuffKey())
                    .Where(static effect => effect.Key != global::TableExtension.EMasteryBuffKey.undefined)
                    .OrderBy(static effect => effect.Key)
                    .Select(Add),
                Showing
            )
            .FireAndForget();
    }

    private MasteryEffect Add(IGrouping<global::TableExtension.EMasteryBuffKey, IMastery> effect)
    {
        var row = effect.First().TcMastery;
        var name = tableFacade.GetTable<TableMastery>().GetStatDescriptionByBuffKey(effect.Key);
        var sum = effect.Sum(static mastery => mastery.Point.CurrentValue * mastery.TcMastery.amt);
        return new MasteryEffect(
            row.rid_icon,
            TextSetter.FromSid(name.Length > 0 ? name : row.sid_name),
            TableMasteryUtility.GetValueText(effect.Key, sum)
        );
    }

    private async Task ShowAll(IEnumerable<MasteryEffect> specials, IEnumerable<MasteryEffect> normals, CancellationToken showing)
    {
        foreach (var (root, effects) in new[] { (specialRoot, specials), (normalRoot, normals) })
        foreach (var effect in effects)
            (await poolingPresenterFactory.Create<SlotMasteryInfoBuffPresenter>(root, showing))
                ?.ReturnToPoolOnHide(poolingPresenterFactory)
                .HideOnHide(this)
                .Show(effect);
    }
}

/// <summary>One thing that masteries do.</summary>
/// <param name="Value">Empty where the text says it all.</param>
public sealed record MasteryEffect(string Icon, TextSetter.Setter Description, string Value);

/// <inheritdoc cref="MasteryEffect"/>
[ResourceKey("Slot_Mastery_Info")]
public sealed class SlotMasteryInfoBuffPresenter : Presenter<MasteryEffect>
{
    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    [Part]
    private readonly Image iconImage = null!;

    [Part]
    private readonly TextSetter descriptionText = null!;

    [Part]
    private readonly Label valueText = null!;

    protected override void OnSetup(MasteryEffect effect)
    {
        iconImage.SetSprite(spriteAssetContainer, effect.Icon);
        descriptionText.Set(effect.Description);
        valueText.Text = effect.Value;
    }
}
