using System.Net;
using Jorvat.Bench.Relay;

namespace Jorvat.Bench.Hoarding;

/// <summary>Connects to the relay and never says who he is.</summary>
sealed class LogInHolder(IPAddress home, int port) : Holder
{
    PolledUdpLink? link;

    public override void Dispose() => link?.Close();

    protected override bool Keep()
    {
        link?.Poll(_ => { });
        link?.Flush();
        if (link?.EndedBy is not null)
        {
            link.Close();
            link = null;
        }
        return link?.IsOpen == true;
    }

    protected override bool TryTake()
    {
        if (link is not null)
            return false;
        link = new(home, port);
        return true;
    }
}
