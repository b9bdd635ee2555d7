namespace Vorn.Tiel.HostRender.View;

using global::System.Linq;
using global::System.Numerics;
using Vorn.Tiel.HostRender.Entity;

public sealed class ProjectileTesterTests : FieldBench
{
    [Theory]
    [InlineData(0, new[] { 30f })]
    [InlineData(3, new[] { 30f, 0, -30 })]
    [InlineData(-1, new float[0])]
    public void Projectiles_spread_evenly_and_end_at_their_target(int count, float[] rolls)
    {
        OpenField();
        var (from, to) = (Add("from"), Add("to"));
        to.Transform.Position = new Vector3(0, 0, 4);
        var tester = Add("tester").AddComponent(new ProjectileTester { Target = to, Roll = 30 });
        tester.LauncherList.Add((from, "proj_2001"));

        tester.FireRoll(count);
        Assert.Equal(rolls.Length, tester.Flying);
        Step(400);
        float[] sides = [.. tester.Object.GetComponentsInChildren<ProjectileEntity>().Select(static p => p.Transform.Position.X)];
        Assert.Equal(rolls.Select(float.Sign), sides.Select(static x => float.Sign(float.Round(x, 3))));

        Step(1000);
        Assert.Equal((0, 0), (tester.Flying, tester.Transform.ChildCount));
    }
}
