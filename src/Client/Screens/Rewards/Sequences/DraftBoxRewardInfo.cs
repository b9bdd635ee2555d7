namespace Vorn.Tiel.UI;

using System.Collections.Generic;

/// <summary>Two cards of which the player keeps one.</summary>
public readonly record struct DraftItemInfo(int LeftItemId, int RightItemId, int Count);

/// <summary>What lies in a box that lets its finder choose.</summary>
public sealed record DraftBoxRewardInfo(int BoxId, int Gold, int Gem, int Exp, IReadOnlyList<DraftItemInfo> DraftItemInfos)
{
    /// <summary>How many things come out of the box, one after another.</summary>
    public int Count => (Gold > 0 ? 1 : 0) + (Gem > 0 ? 1 : 0) + (Exp > 0 ? 1 : 0) + DraftItemInfos.Count;
}
