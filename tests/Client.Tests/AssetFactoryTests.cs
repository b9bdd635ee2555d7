namespace Vorn.Tiel;

using System.Numerics;
using System.Threading.Tasks;
using Vorn.Tiel.Platform;

public sealed class AssetFactoryTests : StageTest
{
    private readonly Factory factory = new();

    public AssetFactoryTests() => Stage.Assets.Add("Unit_", static id => id.Length > 0 ? Make(id) : null);

    [Fact]
    public async Task Objects_are_made_by_key_at_their_place_or_not_at_all()
    {
        var root = Add("root");
        root.Transform.Position = Vector3.UnitX;
        var plain = await factory.Create<Beam>("Unit_7", root.Transform);
        Assert.Equal(("7", Vector3.UnitX), (plain!.Object.Name, plain.Transform.Position));
        var placed = await factory.Create<Beam>("Unit_8", root.Transform, Vector3.UnitZ, Quaternion.Identity);
        Assert.Equal((root.Transform, Vector3.UnitZ), (placed!.Transform.Parent, placed.Transform.Position));

        Assert.Null(await factory.Create<Beam>("Mob_7", root.Transform));
        Assert.Null(await factory.Create<Beam>("Unit_", root.Transform));
        Assert.Equal(2, factory.Made);
        Assert.Null(await factory.Create<Animator>(new AssetReference("Unit_9"), root.Transform));
        Assert.Equal((3, 3), (factory.Made, root.Transform.ChildCount));
    }

    [Fact]
    public async Task An_idle_object_is_used_again_under_the_new_root_with_its_own_place()
    {
        var (before, after) = (Add("before"), Add("after"));
        after.Transform.Position = new Vector3(5, 0, 0);
        factory.Idle = factory.Create<Beam>(Make("idle"), before.Transform);
        factory.Idle!.Transform.LocalPosition = Vector3.UnitY;
        factory.Idle.Object.SetActive(false);

        var again = await factory.Create<Beam>("Unit_7", after.Transform, Vector3.Zero, Quaternion.Identity);
        Assert.Same(factory.Idle, again);
        Assert.Equal((true, new Vector3(5, 1, 0), 1), (again!.Object.IsActive, again.Transform.Position, factory.Made));

        again.Object.Destroy();
        Assert.NotSame(again, factory.Create<Beam>(Make("new"), after.Transform));
        factory.Dispose();
        Assert.True(factory.IsDisposed);
    }

    private static Template Make(string name) =>
        new(
            name,
            () =>
            {
                var made = new SceneObject(name);
                made.AddComponent(new Beam());
                return made;
            }
        );

    private sealed class Factory : AssetFactoryBase
    {
        public Component? Idle { get; set; }

        public int Made { get; private set; }

        public T? Create<T>(Template template, Transform root)
            where T : Component => CreateInternal<T>(template, root);

        public Task<T?> Create<T>(string key, Transform root)
            where T : Component => CreateInternal<T>(key, root);

        public Task<T?> Create<T>(AssetReference reference, Transform root)
            where T : Component => CreateInternal<T>(reference, root);

        public Task<T?> Create<T>(string key, Transform root, Vector3 position, Quaternion rotation)
            where T : Component => CreateInternal<T>(key, root, position, rotation);

        protected override T? GetCached<T>()
            where T : class => Idle as T;

        protected override void OnInstantiate(SceneObject made) => Made++;
    }
}
