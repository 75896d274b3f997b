/*
 * Routes events to handlers held in one static table: for each id, a list per priority. Subscribe
 * and Unsubscribe edit the table, Send decides by target whether an event is delivered here,
 * relayed or both, and SendLocalEvent calls the handlers before it returns. Events from other
 * players enter through OnRelayEvent, which OnCreated connects. Handlers may themselves send,
 * subscribe or unsubscribe during a delivery.
 */
using Jorvat.Game.Data;
using Jorvat.Game.Platform;

namespace Jorvat.Game.Foundation;

/// <summary>The game's event bus: numbered events, delivered at once and in order of priority.</summary>
public sealed partial class Dispatcher : Component
{
    /// <summary>
    /// Must equal the number of lists that Subscribe creates for an id.
    /// </summary>
    public const int PRIORITY_COUNT = 5;
    public const int NORMAL_PRIORITY = 3;

    public delegate void EventSubscribeHandler(EventId id, EventInfo? info);

    public enum EventTargetType
    {
        /// <summary>
        /// Matches no case in Send, so the event goes nowhere.
        /// </summary>
        ToNoone,
        Local,
        ToAll,
        ToOthers,
        ToSpecific,
        ToMaster,
    }

    /// <summary>
    /// Static, so subscriptions outlive the component, and each listener has to end its own.
    /// </summary>
    static readonly Dictionary<EventId, List<EventSubscribeHandler>[]> handlers = new(32);
    static Dispatcher? instance => Sole<Dispatcher>.Instance;

    public bool showEventSent;
    public List<EventId> eventsToLog = [];

    /// <summary>Adds a handler. Priority 0 runs first, 4 last.</summary>
    public static void Subscribe(EventId id, EventSubscribeHandler handler, int priority = NORMAL_PRIORITY)
    {
        if (priority is < 0 or >= PRIORITY_COUNT)
        {
            DT.LogError("Dispatcher: incorrect subscribe priority ({0}!", priority);
            return;
        }
        if (!handlers.TryGetValue(id, out var lists))
            handlers[id] = lists = [
                [],
                [],
                [],
                [],
                [],
            ];
        // Duplicates are not filtered: a handler added twice is called twice.
        lists[priority].Add(handler);
    }

    public static void Unsubscribe(EventId id, EventSubscribeHandler handler)
    {
        // Removes one equal entry per list, equal meaning same method and same target; an unknown
        // id or handler changes nothing.
        foreach (var list in handlers.GetValueOrDefault(id) ?? [])
            list.Remove(handler);
    }

    /// <summary>Delivers an event. The actor number is read only for <see cref="EventTargetType.ToSpecific"/>.</summary>
    public static void Send(
        EventId id,
        EventInfo? info = null,
        EventTargetType target = EventTargetType.Local,
        int actor = 0
    )
    {
        switch (target)
        {
            // Events addressed to this very client skip the relay, and with it the check that the
            // id may travel.
            case EventTargetType.Local:
            case EventTargetType.ToSpecific when actor == Multiplayer.ActorNumber:
            case EventTargetType.ToMaster when Multiplayer.IsMaster:
                SendLocalEvent(id, info);
                break;
            case EventTargetType.ToAll:
                // The event leaves first, or whatever the local handlers publish would overtake it.
                RelayToOthers(id, info);
                // Runs even when the relay has refused the id.
                SendLocalEvent(id, info);
                break;
            case EventTargetType.ToOthers:
                RelayToOthers(id, info);
                break;
            case EventTargetType.ToSpecific:
                RelayToActor(id, info, actor);
                break;
            case EventTargetType.ToMaster:
                RelayToMaster(id, info);
                break;
        }
    }

    public static void SendLocalEvent(EventId id, EventInfo? info = null)
    {
        if (IsLogged(id))
            DT.Log("<color=\"green\">Sending Event ({0}). EventInfo = {1} at {2}</color>", id, info, Time.Now);
        if (!handlers.TryGetValue(id, out var lists))
            return;
        foreach (var list in lists)
        {
            var count = list.Count;
            // The length is read anew each round, so a handler added to this list during the
            // delivery still gets the event.
            for (var position = 0; position < list.Count; position++)
            {
                // Stepping back keeps the next handler from being skipped when one unsubscribes during its call.
                if (TryCall(list[position], id, info) && list.Count < count)
                {
                    // With handlers A, B, C, if A at position 0 removes itself, the count falls
                    // from 3 to 2, position becomes -1, and the loop's increment lands on B, now
                    // at 0.
                    position = Math.Max(-1, position - (count - list.Count));
                    count = list.Count;
                }
                // Leaves both loops, so the remaining handlers of this same priority are skipped
                // too.
                if (info is { Cancelled: true })
                    return;
            }
        }
    }

    protected override void OnCreated()
    {
        Sole<Dispatcher>.Instance = this;
        GameData.Init();
        // Removing first keeps a second creation from attaching the static handler twice, which
        // would deliver each relayed event twice.
        Multiplayer.EventReceived -= OnRelayEvent;
        Multiplayer.EventReceived += OnRelayEvent;
        showEventSent &= App.IsDevelopmentBuild;
    }

    /// <summary>
    /// A handler's exception is logged and kept from the sender and from the handlers after it.
    /// </summary>
    static bool TryCall(EventSubscribeHandler handler, EventId id, EventInfo? info)
    {
        try
        {
            handler(id, info);
            return true;
        }
        catch (Exception error)
        {
            DT.LogError("Dispatcher event exception ({0}).\n{1}\n{2} ", id, error.Message, error.StackTrace);
            return false;
        }
    }

    static bool IsLogged(EventId id) => instance is { showEventSent: true } && instance.eventsToLog.Contains(id);
}
