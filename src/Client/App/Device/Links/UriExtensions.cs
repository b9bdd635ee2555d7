namespace Vorn.Tiel.Links;

using System;
using System.Web;

public static class UriExtensions
{
    /// <summary>Sets a value of the query, which may have been there already.</summary>
    public static Uri AddParameter(this Uri url, string paramName, string paramValue)
    {
        var query = HttpUtility.ParseQueryString(url.Query);
        query[paramName] = paramValue;
        return new UriBuilder(url) { Query = query.ToString() }.Uri;
    }
}
