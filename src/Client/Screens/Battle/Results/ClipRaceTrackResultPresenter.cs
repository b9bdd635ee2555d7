namespace Vorn.Tiel.UI;

using System;
using Vorn.Table;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Texts;

/// <summary>How many points two partners have made in a race.</summary>
[ResourceKey("Clip_Race_Track_Result")]
public sealed class ClipRaceTrackResultPresenter : ResultClip<IInGameRaceTrackResultModel>
{
    private const int MostInRow = 10;
    private const float ItemWidth = 72;

    [Part]
    private readonly TextSetter? scoreText;

    [Part]
    private readonly SceneObject? bestScoreRoot;

    /// <summary>Shows while items were used.</summary>
    [Part]
    private readonly SceneObject? useItemRoot;

    [Part]
    private readonly Area? useItemRow;

    /// <summary>The items, the first ones if there are more.</summary>
    [Part]
    private readonly Image[] useItems = [];

    [Part]
    private readonly SceneObject? ellipsisRoot;

    [Inject]
    private readonly TableFacade tableFacade = null!;

    [Inject]
    private readonly ISpriteAssetContainer spriteAssetContainer = null!;

    protected override void OnSetup(IInGameRaceTrackResultModel model)
    {
        ShowEnd(model.AllyPlayer, model.CoopPlayer, true, true, false, model.RequestClose);
        scoreText.SetRawTextIfNotNull(Numerals.Write(model.Score));
        bestScoreRoot.SetActiveIfNotNull(model.IsBestScore);
        ShowItems([.. model.UsableItemIds]);
    }

    private void ShowItems(int[] ids)
    {
        useItemRoot.SetActiveIfNotNull(ids.Length > 0);
        ellipsisRoot.SetActiveIfNotNull(ids.Length > useItems.Length);
        for (var i = 0; i < useItems.Length; i++)
        {
            useItems[i].Object.SetActive(i < ids.Length);
            if (i < ids.Length)
                useItems[i].SetSprite(spriteAssetContainer, tableFacade.GetTable<TableUsable>().GetValue(ids[i], false)?.rid_icon);
        }

        if (useItemRow != null)
            useItemRow.Width = Extent.Of(GetRowWidth(useItemRow, Math.Min(ids.Length, useItems.Length + 1)));
    }

    /// <summary>So that all rows are about equally long, and no item stands alone in the last one.</summary>
    private float GetRowWidth(Area row, int count)
    {
        var rows = Math.Max(1, (count + MostInRow - 1) / MostInRow);
        return (count + rows - 1) / rows * (ItemWidth + row.Gap);
    }
}
