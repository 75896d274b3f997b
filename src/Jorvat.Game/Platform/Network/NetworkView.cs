using Jorvat.Relay.Client;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Wire;

namespace Jorvat.Game.Platform;

/// <summary>What ties the copies of a network object together: its id, its owner and its remote calls.</summary>
public sealed class NetworkView
{
    readonly RelayClient client;
    readonly Dictionary<string, (int Count, Action<object?[]> Run)> handlers = [];

    internal NetworkView(RelayClient client, RelayObject shared, SceneObject body)
    {
        (this.client, Shared, SceneObject) = (client, shared, body);
        Streams = body.GetAll<IStateStream>();
    }

    public SceneObject SceneObject { get; }
    public int Id => Shared.Id;

    /// <summary>The values it was spawned with.</summary>
    public IReadOnlyList<object?> Data => Shared.Data;
    public bool IsRoomObject => Shared.Owner is null;

    /// <summary>The player who runs it: the master of the moment, for an object of the room.</summary>
    public RelayPlayer Owner => Shared.Controller;
    public bool IsMine => Shared.IsMine;

    /// <summary>Whether the call or event being handled came from <see cref="Owner"/>.</summary>
    public bool SenderIsOwner => client.Sender == Owner.ActorNumber;

    internal RelayObject Shared { get; }
    internal IStateStream[] Streams { get; }

    /// <summary>Names a method for <see cref="Call"/>. Any client can call it, so check who did where that matters.</summary>
    public void Bind(string name, Action handler) => handlers[name] = (0, _ => handler());

    public void Bind<T>(string name, Action<T> handler) => handlers[name] = (1, values => handler(As<T>(values[0])));

    public void Bind<T1, T2>(string name, Action<T1, T2> handler) =>
        handlers[name] = (2, values => handler(As<T1>(values[0]), As<T2>(values[1])));

    public void Bind<T1, T2, T3>(string name, Action<T1, T2, T3> handler) =>
        handlers[name] = (3, values => handler(As<T1>(values[0]), As<T2>(values[1]), As<T3>(values[2])));

    public void Bind<T1, T2, T3, T4>(string name, Action<T1, T2, T3, T4> handler) =>
        handlers[name] = (
            4,
            values => handler(As<T1>(values[0]), As<T2>(values[1]), As<T3>(values[2]), As<T4>(values[3]))
        );

    /// <summary>Runs a bound method on the receivers' copies; on this client inside the call, after sending.</summary>
    public void Call(string name, Receivers receivers, params object?[] arguments) =>
        client.Call(Shared, name, receivers, arguments);

    /// <summary>Destroys every copy, the one here at the end of the frame. False unless it is this client's to destroy.</summary>
    public bool Destroy()
    {
        if (!IsMine)
            return false;
        SceneObject.Destroy();
        return client.Destroy(Shared);
    }

    internal void Run(string name, object?[] arguments)
    {
        if (!handlers.TryGetValue(name, out var handler) || handler.Count != arguments.Length)
            throw new BadDataException($"'{SceneObject}' has no call '{name}' with {arguments.Length} arguments.");
        handler.Run(arguments);
    }

    static T As<T>(object? value) =>
        value switch
        {
            T typed => typed,
            not null when typeof(T).IsEnum && value.GetType() == typeof(T).GetEnumUnderlyingType() => (T)value,
            _ => throw new BadDataException($"An argument of a call is no {typeof(T).Name}."),
        };
}
