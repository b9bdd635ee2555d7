namespace Vorn.Tiel.Server;

using System;
using System.Globalization;
using System.Net;
using System.Net.Sockets;
using System.Threading.Tasks;
using Vorn.CommonData;
using Vorn.CommonData.Enum;
using Vorn.Tiel.CommonPacket;
using Vorn.Tiel.Sockets;

/// <summary>One client's side of a connection, as a server serves it.</summary>
internal interface IFrameSession
{
    /// <summary>None before the login.</summary>
    Caller? Caller { get; }

    /// <summary>Takes the next frame. A failure ends the connection.</summary>
    void Receive(RecvPacket packet);

    void OnClosed();
}

/// <summary>
/// Serves programs on this machine, at a port of the system's choice. The folder's next server takes the same one if it can: whoever was in
/// a battle or in the lobby looks for it there.
/// </summary>
internal sealed class FrameListener : IDisposable
{
    private readonly LocalPort port;
    private readonly Func<FrameLink, IFrameSession> open;

    /// <param name="portPath">The file that keeps the port.</param>
    /// <param name="places">The server's.</param>
    /// <param name="time">The clock.</param>
    /// <param name="open">Serves a connection.</param>
    public FrameListener(string portPath, Places places, TimeProvider time, Func<FrameLink, IFrameSession> open)
    {
        (this.open, port) = (open, new LocalPort(places, time, Limits.StrangersPatience, Serve));
        _ = ushort.TryParse(StoredFile.Read(portPath), NumberStyles.None, CultureInfo.InvariantCulture, out var before);
        if (!port.TryOpen(before))
            port.TryOpen(0);
        EndPoint = port.EndPoint;
        if (EndPoint.Port != before)
            StoredFile.Write(portPath, EndPoint.Port.ToString(CultureInfo.InvariantCulture));
    }

    public IPEndPoint EndPoint { get; }

    public void Dispose() => port.Dispose();

    private async Task Serve(Socket socket, Place place)
    {
        var link = new FrameLink(socket, Limits.FrameBytes) { MaxWaitingBytes = Limits.BytesForStrangers };
        var session = open(link);
        await link.Run(Receive).ConfigureAwait(false);
        try
        {
            session.OnClosed();
        }
        catch (Exception e)
        {
            CommonLogger.LogException(e, $"The end of a connection failed.\n{e}");
        }

        void Receive(RecvPacket packet)
        {
            try
            {
                session.Receive(packet);
                if (session.Caller is { } caller && link.MaxWaitingBytes != Limits.BytesForPlayers)
                {
                    link.MaxWaitingBytes = Limits.BytesForPlayers;
                    place.GiveTo(caller);
                    place.Expect();
                }
            }
            catch (Exception e)
            {
                CommonLogger.LogException(e, $"A client said what nobody understands ({packet}).\n{e}", LogLevel.Warning);
                link.Close();
            }
        }
    }
}
