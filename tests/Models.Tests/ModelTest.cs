namespace Vorn.Tiel.Server;

using System;
using Vorn.ApiServerResponseMap;
using Vorn.Table;
using Vorn.Tiel.ApiServerResponseMap;
using Vorn.Tiel.Model;
using Vorn.Tiel.Platform;

/// <summary>The models of a player who is logged in. They ask the game's own server, and a test changes what that knows.</summary>
public abstract class ModelTest : ServerTest
{
    protected const int Day = 86_400;

    protected ModelTest()
    {
        var visitor = Enter("player");
        PlayerId = visitor.Id;
        Services = Stage.Contexts.Create("models");
        Services.RegisterInstance(new TableFacade(new TableSetting(Folder, "0123456789abcdef"), null!));
        Services.RegisterInstance(new ServerResponseMap(new RecordCache(Folder, "0123456789abcdef")));
        Services.RegisterInstance(UserFolder.Open(Folder));
        Services.RegisterInstance<IUserStateModel>(visitor);
        Services.Register<ITimeModel, TimeModel>();
        Services.Register<ServerCacheModel>();
        Services.Register<IUserInfo, UserInfo>();
        Services.Register<IUserRecordModel, UserRecordModel>();
        Services.Register(typeof(SeasonScheduleModel), typeof(SeasonScheduleModel), typeof(ISeasonModel));
        ContentTables.Fill(Services.CreateNow<TableFacade>().GetTableMap());
        ResponseMapAccessor.ResponseMap = Records;
        Ask(new RequestUserGetInfo([]));
    }

    protected Context Services { get; }

    protected int PlayerId { get; }

    protected ServerResponseMap Records => Services.CreateNow<ServerResponseMap>();

    protected int Now => Server.GetTime();

    public override void Dispose()
    {
        Services.Destroy();
        base.Dispose();
    }

    protected T Get<T>()
        where T : class => Services.CreateNow<T>();

    /// <summary>Makes a model with all that it needs.</summary>
    protected T Make<T>()
        where T : class
    {
        Services.Register<T>();
        return Services.CreateNow<T>();
    }

    protected T Make<TInterface, T>()
        where TInterface : class
        where T : class, TInterface
    {
        Services.Register<TInterface, T>();
        return (T)Services.CreateNow<TInterface>();
    }

    /// <summary>Changes what the server knows of the player, and tells them all of it.</summary>
    private protected void Change(Action<Player> change)
    {
        Server.Do(() =>
        {
            change(Server.GetPlayer(PlayerId));
            return 0;
        });
        Ask(new RequestUserGetInfo([]));
    }

    protected void Ask(GameRequest request) => Run(request.Request());

    /// <summary>Lets so many seconds pass for everybody at once.</summary>
    protected void Wait(int seconds)
    {
        for (; seconds > 0; seconds -= Day)
            Clock.Advance(Math.Min(seconds, Day) * 1000);
        Stage.Step(0.1);
    }
}
