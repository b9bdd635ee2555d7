using Vorn.Tiel.Host.Tests.Constants;

[assembly: AssemblyFixture(typeof(GameTables))]

namespace Vorn.Tiel.Host.Tests.Constants;

using System;
using Vorn.Table;
using Vorn.Tiel.Host.ConstTable;

/// <summary>Every test finds the game's own tables in place.</summary>
public sealed class GameTables
{
    public static readonly TableMap Content = ContentTables.Load();

    public GameTables() => Tables.Replace(Content);
}

/// <summary>Tests that give the battle other tables run alone, after all others.</summary>
[CollectionDefinition(nameof(OwnTables), DisableParallelization = true)]
public sealed class OwnTablesCollection;

/// <summary>A test's own tables, empty at first. They count from <see cref="Use"/> to the end of the test.</summary>
[Collection(nameof(OwnTables))]
public abstract class OwnTables : IDisposable
{
    protected TableMap Map { get; } = new();

    protected void Use() => Tables.Replace(Map);

    public void Dispose()
    {
        Tables.Replace(GameTables.Content);
        GC.SuppressFinalize(this);
    }
}
