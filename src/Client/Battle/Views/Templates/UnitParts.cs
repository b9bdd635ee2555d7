namespace Vorn.Tiel.HostRender.View;

using global::System.Collections.Generic;
using SkiaSharp;
using Vorn.Tiel.Effects;
using Vorn.Tiel.HostRender.Entity;
using Vorn.Tiel.Platform;
using Vorn.Tiel.Platform.Look;

/// <summary>Makes the parts of a unit that its controllers light. At first they are dark.</summary>
public sealed class UnitParts
{
    private static readonly Icon MaskIcon = Icons.Find("buff_mask")!;

    /// <summary>All of them lie below it, and it below the unit.</summary>
    public SceneObject Root { get; } = new("Parts");

    /// <summary>An arrow from the plate to a neighbour.</summary>
    /// <param name="isAbove">Whether it is to be seen before the unit, too.</param>
    public SceneObject Side(CellConnectDir side, Hue hue, bool isAbove = false)
    {
        var (offset, turn) = side switch
        {
            CellConnectDir.Front => (new SKPoint(0, -48), 0),
            CellConnectDir.Back => (new SKPoint(0, 40), 180),
            CellConnectDir.Left => (new SKPoint(-66, -4), 270),
            _ => (new SKPoint(66, -4), 90),
        };
        return Add(
            new UnitMark
            {
                Icon = Icons.Up,
                Offset = offset,
                Size = isAbove ? 50 : 34,
                Ink = hue.Light,
                Turn = turn,
                IsOnGround = !isAbove,
            }
        );
    }

    /// <summary>An arrow from a corner of the plate to the neighbour there.</summary>
    public SceneObject Corner(bool isFront, bool isLeft, Hue hue) =>
        Add(
            new UnitMark
            {
                Icon = Icons.Up,
                Offset = new SKPoint(isLeft ? -56 : 56, isFront ? -42 : 34),
                Size = 32,
                Ink = hue.Light,
                Turn = (isFront ? 45 : 135) * (isLeft ? -1 : 1),
                IsOnGround = true,
            }
        );

    /// <summary>Signs that stand in a circle around the unit.</summary>
    /// <param name="awake">Stand for something better, or none.</param>
    public VFXDistributeCircle Ring(int most, Icon icon, Icon? awake = null)
    {
        var ring = new SceneObject("Ring");
        ring.Transform.SetParent(Root.Transform, false);
        ring.SetActive(false);
        return ring.AddComponent(new VFXDistributeCircle { Markers = Marks(icon), AwakeningMarkers = awake is null ? [] : Marks(awake) });

        List<SceneObject> Marks(Icon sign)
        {
            var marks = new List<SceneObject>();
            for (var i = 0; i < most; i++)
            {
                var mark = Add(new UnitMark { Icon = sign, Size = 28 });
                mark.Transform.SetParent(ring.Transform, false);
                marks.Add(mark);
            }

            return marks;
        }
    }

    /// <summary>Signs that hang in a bow before the unit. The middle ones come first.</summary>
    public List<SceneObject> Necklace(int most, Icon icon)
    {
        var signs = new List<SceneObject>();
        for (var i = 0; i < most; i++)
        {
            var place = (i + 1) / 2 * (i % 2 == 0 ? 1 : -1);
            signs.Add(
                Add(
                    new UnitMark
                    {
                        Icon = icon,
                        Offset = new SKPoint(place * 17, -14 - place * place * 2),
                        Size = 22,
                    }
                )
            );
        }

        return signs;
    }

    /// <summary>A sign at the unit's shoulder.</summary>
    public SceneObject Badge(Icon icon, float size = 40) =>
        Add(
            new UnitMark
            {
                Icon = icon,
                Offset = new SKPoint(46, -24),
                Size = size,
            }
        );

    /// <summary>A mask of the tower, at the other shoulder.</summary>
    public SceneObject Mask() =>
        Add(
            new UnitMark
            {
                Icon = MaskIcon,
                Offset = new SKPoint(-44, -52),
                Size = 46,
            }
        );

    /// <summary>What a unit with all its stars stands in.</summary>
    public SceneObject HonourRing() => Add("Honour", new HonourRing());

    private SceneObject Add(UnitMark mark) => Add(mark.Icon.Name, mark);

    private SceneObject Add(string name, BattleGraphic graphic)
    {
        var made = new SceneObject(name);
        made.Transform.SetParent(Root.Transform, false);
        made.AddComponent(graphic);
        made.SetActive(false);
        return made;
    }
}
