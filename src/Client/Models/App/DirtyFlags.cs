namespace Vorn.Tiel.Model;

using R3;

/// <summary>Remembers that something has to be done again.</summary>
public sealed class DirtyFlag
{
    public bool IsDirty { get; private set; }

    public void SetDirty() => IsDirty = true;

    public void ClearDirty() => IsDirty = false;
}

/// <summary>The same for those who follow it.</summary>
public sealed class ReactiveDirtyFlag
{
    private readonly ReactiveProperty<bool> value = new();

    public ReadOnlyReactiveProperty<bool> Value => value;

    public void SetDirty() => value.Value = true;

    public void ClearDirty() => value.Value = false;
}

/// <summary>What has to be asked anew after every break of a line: until it is there again, nobody knows what was missed.</summary>
public sealed class DirtyByConnection : ModelBase
{
    private readonly IChatSocketConnection? connection;

    public DirtyByConnection(IChatSocketConnection? connection)
    {
        this.connection = connection;
        connection?.Connected.Where(static isConnected => !isConnected).Subscribe(_ => IsDirty = true).AddToModel(this);
    }

    public bool IsDirty { get; private set; } = true;

    public void TryToClearDirty()
    {
        if (connection is { Connected.CurrentValue: true })
            IsDirty = false;
    }
}
