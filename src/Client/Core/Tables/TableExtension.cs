using Vorn.Table;

/// <summary>What the client asks its tables. Everything is read anew each time, because an update may change the rows.</summary>
public static partial class TableExtension
{
    internal static T GetTable<T>(this TableFacade tableFacade)
        where T : class, ITable => tableFacade.GetTableMap().GetTable<T>();
}
