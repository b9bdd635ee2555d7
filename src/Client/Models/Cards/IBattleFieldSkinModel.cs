namespace Vorn.Tiel.Model;

using System.Collections.Generic;
using System.Threading.Tasks;
using R3;

/// <summary>The looks that the player's half of the battlefield can have.</summary>
public interface IBattleFieldSkinModel
{
    /// <summary>The one in use.</summary>
    ReadOnlyReactiveProperty<int> SkinId { get; }

    /// <summary>The player has got one more.</summary>
    Observable<int> OnCollectSkin { get; }

    IEnumerable<int> GetOwnedBattleSkinIds();

    bool IsOwnedBattleSkin(int skinId);

    Task<bool> RequestSetBattleSkin(int skinId);
}
