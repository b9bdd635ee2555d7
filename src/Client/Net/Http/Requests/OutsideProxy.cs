namespace Vorn.Tiel.Http;

using System;
using System.Net;
using System.Net.Http;

/// <summary>The machine's proxy, but never for servers on the machine itself: the game plays against one of its own.</summary>
internal sealed class OutsideProxy : IWebProxy
{
    public ICredentials? Credentials { get; set; }

    public Uri? GetProxy(Uri destination) => HttpClient.DefaultProxy.GetProxy(destination);

    public bool IsBypassed(Uri host) => host.IsLoopback || HttpClient.DefaultProxy.IsBypassed(host);
}
