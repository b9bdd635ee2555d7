namespace Vorn.Tiel.UI.Control;

using System;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Layouts;
using Vorn.Tiel.Table;

/// <summary>Shows the decoration of a card's grade: <c>when=Legendary</c>.</summary>
[JoinsParts]
public sealed class CardGradeActivator : Component, ISortsParts
{
    private readonly PartLists<ECardGrade> parts = new();
    private ECardGrade? current;

    public void SetActive(ECardGrade grade)
    {
        if (current == grade)
            return;

        current = grade;
        parts.Show(grade);
    }

    bool ISortsParts.Take(string word, SceneObject part)
    {
        if (!Enum.TryParse(word, out ECardGrade grade))
            return false;

        parts.Add(grade, part);
        return true;
    }
}
