namespace Jorvat.Game.Platform.Network;

public static partial class Multiplayer
{
    static RelayClient NewClient()
    {
        var client = new RelayClient(TimeProvider.System, Console.Error.WriteLine);
        client.Listeners.Add(new EventForwarder());
        return client;
    }
}
