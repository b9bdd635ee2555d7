namespace Vorn.Tiel.UI;

using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using Vorn.Tiel.Model;

internal static class PurchaseExtension
{
    /// <summary>What a purchase brings. Whoever thinks better of it ends the whole matter; that is no failure.</summary>
    public static async Task<List<ItemInfo>?> OrCancel(this Task<(bool Success, List<ItemInfo>? Items)> purchase) =>
        await purchase is (true, var items) ? items : throw new OperationCanceledException();
}
