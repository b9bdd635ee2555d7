namespace Vorn.Tiel.UI.Control;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>Shows what suits a kind of item: <c>when=card,dcard</c>.</summary>
[JoinsParts]
public sealed class ItemCategoryActivator : Component, ISortsParts
{
    private readonly PartLists<EItemCategory> parts = new();

    public void SetActive(EItemCategory category) => parts.Show(category);

    bool ISortsParts.Take(string word, SceneObject part)
    {
        if (!Enum.TryParse(word, out EItemCategory category))
            return false;

        parts.Add(category, part);
        return true;
    }
}
