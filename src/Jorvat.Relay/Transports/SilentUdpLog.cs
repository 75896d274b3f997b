using LiteNetLib;

namespace Jorvat.Relay.Transports;

/// <summary>Left alone, the UDP library prints a line for each damaged datagram, and stands still once nobody reads them.</summary>
sealed class SilentUdpLog : INetLogger
{
    public static void Install() => NetDebug.Logger ??= new SilentUdpLog();

    public void WriteNet(NetLogLevel level, string str, params object[] args) { }
}
