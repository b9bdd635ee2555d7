namespace Vorn.Tiel.Platform;

using System;
using System.Collections.Generic;
using System.Numerics;

public sealed class WorldTests : IDisposable
{
    private readonly Stage stage = new();

    public void Dispose() => stage.Dispose();

    [Fact]
    public void The_battle_camera_finds_back_from_every_screen_point_to_the_world()
    {
        var place = Add("place");
        place.Transform.Position = new Vector3(3.125f, 0, 1.0625f);
        var rig = new SceneObject("rig");
        rig.Transform.SetParent(place.Transform, false);
        var camera = rig.AddComponent(new BattleCamera { ViewSize = new Vector2(1000, 1800), Metre = 100 });
        Assert.Equal(new Vector2(500, 900), camera.ToScreen(place.Transform.Position));
        Assert.Equal(new Vector2(600, 763), Vector2.Round(camera.ToScreen(place.Transform.Position + Vector3.One)));

        // A shake and a closer look move and magnify everything.
        (rig.Transform.LocalPosition, rig.Transform.LocalScale) = (new Vector3(0.5f, 0.2f, -0.4f), new Vector3(1.5f));
        var mob = new Vector3(5, 0.7f, 4);
        var seen = camera.ToScreen(mob);
        AssertNear(mob, camera.ToGround(seen, 0.7f));
        AssertNear(mob, camera.ToWorld(seen, camera.DepthOf(mob)));
        Assert.Equal(0, camera.ToGround(seen).Y);
        Assert.Equal(seen.X, camera.ToScreen(camera.ToGround(seen)).X, 0.01f);
        Assert.Equal(seen.Y, camera.ToScreen(camera.ToGround(seen)).Y, 0.01f);
    }

    [Fact]
    public void A_beam_follows_its_things_and_stays_where_one_of_them_was_lost()
    {
        var (tower, mob) = (Add("tower"), Add("mob"));
        var beam = Add("beam").AddComponent(new Beam());
        List<Transform> pivots = [tower.Transform, mob.Transform];
        beam.Follow(pivots);
        pivots.Clear();
        mob.Transform.Position = new Vector3(3, 0, 0);
        Assert.Equal([Vector3.Zero, new Vector3(3, 0, 0)], beam.Points.ToArray());

        mob.SetActive(false);
        mob.Transform.Position = new Vector3(9, 9, 9);
        tower.Transform.Position = Vector3.UnitY;
        Assert.Equal([Vector3.UnitY, new Vector3(3, 0, 0)], beam.Points.ToArray());
    }

    [Fact]
    public void Particles_fly_off_age_and_vanish_and_others_may_lead_them()
    {
        var source = new Particles
        {
            Burst = 3,
            Rate = 10,
            Duration = 0.3f,
            Life = new Between(0.45f, 0.55f),
            Speed = 2,
            Pull = new Vector3(0, -1, 0),
            Capacity = 5,
        };
        var sparks = Add("sparks");
        sparks.Transform.Position = Vector3.UnitX;
        sparks.AddComponent(source);
        Assert.Equal(3, source.Alive.Length);

        stage.Step(0.1);
        Assert.Equal(4, source.Alive.Length);
        Assert.Equal(new Vector3(1, 0.19f, 0), source.Alive[0].Position);

        source.Alive[0].Position = Vector3.Zero;
        source.Alive[0].Life = 10;
        for (var i = 0; i < 9; i++)
            stage.Step(0.1);
        Assert.False(source.IsEmitting);
        Assert.Equal((1, 0), (source.Alive.Length, source.Alive[0].Position.X));
    }

    [Fact]
    public void Particles_stay_in_their_cone_and_move_without_allocating()
    {
        var source = Add("cone")
            .AddComponent(
                new Particles
                {
                    Burst = 500,
                    Capacity = 500,
                    Spread = 30,
                    Speed = new Between(1, 2),
                    Direction = Vector3.UnitZ,
                }
            );
        foreach (var particle in source.Alive)
        {
            Assert.InRange(particle.Velocity.Length(), 0.999f, 2.001f);
            Assert.True(Vector3.Dot(Vector3.Normalize(particle.Velocity), Vector3.UnitZ) >= MathF.Cos(30.1f * MathF.PI / 180));
        }

        stage.Step(0.01);
        Assert.InRange(Steady.Garbage(() => stage.Step(0.01), 100), 0, 100);
    }

    private static void AssertNear(Vector3 expected, Vector3 actual) => Assert.InRange(Vector3.Distance(expected, actual), 0, 1e-4f);

    private SceneObject Add(string name) => stage.Scenes.Kept.Add(new SceneObject(name));
}
