namespace Vorn.Tiel;

using System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>All pictures by name. One that is there already comes at once.</summary>
public interface ISpriteAssetContainer
{
    /// <summary>The picture of a name, or none.</summary>
    /// <param name="showLog">Whether its lack is worth a line in the log.</param>
    Task<Sprite?> GetSprite(string? name, bool showLog);
}
