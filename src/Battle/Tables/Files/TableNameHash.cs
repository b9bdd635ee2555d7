namespace Vorn.Table;

/// <summary>A table's name and the hash that one side holds for it; sent as it stands when asking for tables.</summary>
public struct TableNameHash(string? name, string? hash)
{
    public string? name = name;
    public string? hash = hash;
}
