namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
using global::System.Threading.Tasks;
using Vorn.Tiel.Platform;

/// <summary>Somebody who has a picture to show.</summary>
public interface IHasTexture
{
    Sprite? Texture { get; }
}

/// <summary>Takes a picture of a unit, for what the player drags.</summary>
public sealed class StealCamera(IWorldObserver worldObserver) : IHasTexture
{
    private const float SamePlace = 0.1f;

    /// <summary>Of the last unit that was photographed.</summary>
    public Sprite? Texture { get; private set; }

    /// <returns>Whether something stands there.</returns>
    public Task<bool> TakeAPhoto(Vector3 position)
    {
        Texture = Find(position) is { } unit ? new FigureSprite(unit.Id) : null;
        return Task.FromResult(Texture != null);
    }

    private UnitEntity? Find(Vector3 position)
    {
        foreach (var unit in worldObserver.GetBoard(FactionType.Ally).GetUnits())
            if (unit.Cell is { } cell && Vector3.Distance(cell.Position, position) < SamePlace)
                return unit;

        return null;
    }
}
