namespace Vorn.Tiel.HostRender.Entity;

using global::System.Numerics;
using Vorn.Tiel.Platform;

public sealed class RoadTests
{
    private readonly RoadViewData road = new()
    {
        WayPoints =
        [
            new WayPoint { leftWidth = 1, rightWidth = 1 },
            new WayPoint
            {
                distance = 200000,
                leftWidth = 1,
                rightWidth = 1,
                position = new Vector3(0, 0, 2),
            },
        ],
    };

    [Theory]
    [InlineData(50000, 0.5f, 0, 0.5f)]
    [InlineData(50000, 0, -1, 0.5f)]
    [InlineData(50000, 1, 1, 0.5f)]
    [InlineData(50000, 0.25f, -0.5f, 0.5f)]
    [InlineData(0, 0.5f, 0, 0)]
    [InlineData(300000, 1, 1, 2)]
    public void A_distance_and_a_lane_lead_to_a_place(int distance, float lane, float x, float z)
    {
        Assert.True(road.GetWorldPosition(distance, lane, out var place, out var forward));
        Assert.Equal((new Vector3(x, 0, z), Vector3.UnitZ), (place, forward));
    }

    [Fact]
    public void Between_points_the_way_follows_the_direction_of_the_first_one()
    {
        road.WayPoints[0].forward = Vector3.UnitX;
        road.GetWorldPosition(100000, 0.5f, out var place, out var forward);
        Assert.Equal((Vector3.UnitX, new Vector3(0.5f, 0, 0.5f)), (place, forward));

        Assert.False(road.GetWorldPosition(-1, 0.5f, out place, out _));
        Assert.False(new RoadViewData().GetWorldPosition(0, 0.5f, out place, out _));
        Assert.Equal(Vector3.Zero, place);
    }

    [Fact]
    public void Anchors_beyond_the_list_have_no_place()
    {
        var anchor = new SceneObject { Transform = { Position = Vector3.UnitY } };
        var anchors = new RoadAnchor { Anchors = [anchor.Transform] };
        Assert.True(anchors.GetAnchorPos(0, out var place));
        Assert.Equal(Vector3.UnitY, place);
        Assert.False(anchors.GetAnchorPos(1, out place));
        Assert.Equal(Vector3.Zero, place);
    }
}
