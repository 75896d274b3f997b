/*
 * Wraps a handler of a plain value in the delegate that the dispatcher calls. The wrapper tests
 * the payload on delivery: one that fits is unpacked and passed on, while a missing or different
 * one is logged and the handler is not called.
 */
using System.Runtime.CompilerServices;
using Handler = Jorvat.Game.Foundation.Dispatcher.EventSubscribeHandler;

namespace Jorvat.Game.Foundation;

/// <summary>
/// Makes handlers of payloads from handlers of values. A payload of another kind is a mistake of the sender's code, and
/// reported as such.
/// </summary>
static class Unpacking
{
    public static Handler For<T>(Action<T> handler)
        where T : struct, INotice<T> =>
        (id, info) =>
        {
            if (T.Of(info) is { } notice)
                handler(notice);
            else
                Report(id, info, typeof(T));
        };

    public static Handler For(Action<int> handler) => Of<EventInfo_I>(info => handler(info.int1));

    public static Handler For(Action<bool> handler) => Of<EventInfo_B>(info => handler(info.bool1));

    public static Handler For(Action<string> handler) => Of<EventInfo_S>(info => handler(info.str1));

    /// <summary>
    /// The bits of the number are reinterpreted, so T must be an enumeration of four bytes; an
    /// undefined number passes through unchecked.
    /// </summary>
    public static Handler ForChoice<T>(Action<T> handler)
        where T : struct, Enum => Of<EventInfo_I>(info => handler(Unsafe.BitCast<int, T>(info.int1)));

    /// <summary>
    /// Null stands for a missing payload or one of another kind, and nothing is logged.
    /// </summary>
    public static int? NumberIn(EventInfo? info) => (info as EventInfo_I)?.int1;

    static Handler Of<T>(Action<T> handler)
        where T : EventInfo =>
        (id, info) =>
        {
            if (info is T payload)
                handler(payload);
            else
                Report(id, info, typeof(T));
        };

    static void Report(EventId id, EventInfo? info, Type expected) =>
        Log.Error($"{id} came with {info?.GetType().Name ?? "nothing"}, where {expected.Name} is expected.");
}
