namespace Vorn.Tiel.UI;

using System;
using R3;
using Vorn.Tiel.Model;
using Vorn.Tiel.Texts;

/// <summary>A long road of rewards, as the marker sees it that floats over its end and names the next great one.</summary>
public interface INextObjectiveTierPresenterModel
{
    /// <summary>The last tier in sight.</summary>
    Observable<int> BottomTier { get; }

    void RequestScrollTo(int tier);

    /// <summary>The next tier worth naming behind this one; 0 without any.</summary>
    int GetNextObjectiveTier(int fromTier);

    ItemInfo GetRewardItemInfo(int tier);

    /// <summary>Writes the marker's line from the tier and the name of its reward; none for the usual line.</summary>
    Action<TextSetter, int, string>? DescTextSetter { get; }
}
