namespace Vorn.Tiel.HostRender.Entity;

using global::System.Threading.Tasks;
using Vorn.Table;
using Vorn.Tiel.Platform;

public sealed class EntityFactoryTests : StageTest
{
    private readonly Factory factory = new(new TableFacade(new TableSetting("", "0123456789abcdef"), null!));

    public EntityFactoryTests() =>
        Stage.Assets.Add(
            "Mob_",
            static id => new Template(
                id,
                () =>
                {
                    var made = new SceneObject(id);
                    made.AddComponent(new View());
                    return made;
                }
            )
        );

    [Fact]
    public async Task Ended_entities_wait_by_their_number_and_the_first_to_end_is_the_first_to_return()
    {
        var root = Add("root").Transform;
        var (a, b) = (await factory.Create(1001, root), await factory.Create(1001, root));
        a.End();
        b.End();
        a.End();
        Assert.Equal((2, 0, false), (factory.GetCacheCount(1001), factory.GetCacheCount(1002), a.Object.IsActive));

        var again = await factory.Create(1001, root);
        Assert.Same(a, again);
        Assert.True(again.Object.IsActive);
        Assert.NotSame(b, await factory.Create(1002, root));
        Assert.Same(b, await factory.Create(1001, root));

        factory.Dispose();
        a.End();
        Assert.Equal(0, factory.GetCacheCount(1001));
    }

    private sealed class View : HREntityBehaviour;

    private sealed class Factory(TableFacade tables) : HREntityFactory<TableMob>(tables)
    {
        public async Task<View> Create(int id, Transform root)
        {
            var view = GetCache(id) as View ?? await CreateInternal<View>($"Mob_{id}", root);
            view!.Object.SetActive(true);
            view.Setup(FactionType.Ally, id);
            view.Begin();
            return view;
        }
    }
}
