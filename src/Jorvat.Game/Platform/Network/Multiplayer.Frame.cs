using Jorvat.Relay.Client;
using Jorvat.Relay.Wire;

namespace Jorvat.Game.Platform;

public static partial class Multiplayer
{
    /// <summary>
    /// While this answers true, whatever a room sends waits in order. A squad stays in its room while the hangar
    /// is loaded anew, and nobody is there to act on what it hears.
    /// </summary>
    public static Func<bool> SceneIsLoading { get; set; } = () => Stage.SceneName == "LoadingScene";

    /// <summary>The relay is shown a pass that is made from it.</summary>
    public static string SessionToken { private get; set; } = "";

    static NetworkWorld World => (NetworkWorld)Client.World!;

    /// <summary>Makes a template here at once and on every other client; it is this player's and goes when he does.</summary>
    /// <returns>Null outside a room.</returns>
    public static NetworkView? Spawn(string template, Vector3 position, Quaternion rotation, params object?[] data) =>
        World.Spawn(template, position, rotation, forRoom: false, data);

    /// <summary>Like <see cref="Spawn"/>, but the object stays with the room and whoever is master runs it.</summary>
    /// <returns>Null unless this client is the master.</returns>
    public static NetworkView? SpawnForRoom(
        string template,
        Vector3 position,
        Quaternion rotation,
        params object?[] data
    ) => World.Spawn(template, position, rotation, forRoom: true, data);

    public static NetworkView? FindView(int id) => World.Find(id);

    static RelayClient NewClient()
    {
        var client = new RelayClient(new EngineClock(), Report);
        var world = new NetworkWorld(client);
        client.World = world;
        client.Settings.SessionToken = () => SessionToken;
        client.HoldsBack = () => client.State is RelayState.JoiningRoom or RelayState.InRoom && SceneIsLoading();
        client.Listeners.HasEnded = listener => listener is Component { IsDestroyed: true };
        client.Listeners.Add(new EventForwarder());

        FrameSystems.On(FrameStage.Network, client.Update);
        FrameSystems.On(FrameStage.BeforeDrawing, world.Send);
        Stage.Unloaded += _ => client.ForgetEndedRoom();
        App.Quitting += client.HangUp;
        return client;
    }

    /// <summary>What a peer sends wrongly is no fault of this program.</summary>
    static void Report(Exception failure)
    {
        if (failure is BadDataException)
            Log.Warning($"A message from the relay was dropped. {failure.Message} {failure.InnerException?.Message}");
        else
            Log.Unhandled(failure);
    }
}
