namespace Vorn.Table;

using System.Collections.Generic;
using System.Threading.Tasks;

/// <summary>The tables' files on this device, one a table.</summary>
/// <remarks>
/// Operations on one table pass every failure on. Those on several log what fails and go on with the next table; a file whose text
/// is no table is deleted, so that the next patch fetches the table again.
/// </remarks>
public interface ITableMapLoader
{
    void LoadTableAll();
    Task LoadTableAllAsync();
    void LoadTables(IEnumerable<string> names);

    /// <summary>Loads the tables in order and stops at the first failure.</summary>
    void LoadTablesNoExceptionHandling(IEnumerable<string> names);

    /// <summary>Loads a table from its file, unless it is loaded already.</summary>
    void LoadTable(string name);

    void GenerateTableHashAll();
    void GenerateTableHash(IEnumerable<string> names);

    /// <summary>Takes the table's hash from its file; its rows stay as they are.</summary>
    void GenerateTableHash(string name);

    void SaveTableAll();
    Task SaveTableAllAsync();
    void SaveTables(IEnumerable<string> names);

    /// <summary>Writes a table to its file, unless it isn't loaded.</summary>
    void SaveTable(string name);

    /// <summary>Uses another folder from now on.</summary>
    void ResetTablePath(string directory);
}
