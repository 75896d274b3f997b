using System.Runtime.CompilerServices;

namespace Jorvat.Game.Foundation;

// Events are sent with their values; which payload carries them is decided here and in the notices.
public sealed partial class Dispatcher
{
    public static void Send<T>(EventId id, T notice, EventTargetType target = EventTargetType.Local, int actor = 0)
        where T : struct, INotice<T> => Send(id, notice.Pack(), target, actor);

    public static void Send(EventId id, int value, EventTargetType target = EventTargetType.Local, int actor = 0) =>
        Send(id, new EventInfo_I(value), target, actor);

    public static void Send(EventId id, bool value) => Send(id, new EventInfo_B(value));

    public static void Send(EventId id, string value) => Send(id, new EventInfo_S(value));

    /// <summary>For a number that stands for one of a few things.</summary>
    public static void Send<T>(EventId id, T value)
        where T : struct, Enum => Send(id, Unsafe.BitCast<T, int>(value));
}
