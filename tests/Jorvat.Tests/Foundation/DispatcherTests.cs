/*
 * Checks the event dispatcher, first on its own and then between three players in one room. The
 * local test subscribes named handlers from a short text and compares the order in which they ran.
 * The network test joins the players one after another, sends from the second and collects what
 * each one hears. A line reads "receiver:event<sender", with sender 0 for an event delivered
 * locally. Multiplayer's static members hold separate values for each player, so the code touching
 * them runs through that player's Do.
 */
using Jorvat.Game.Backend;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Playtest;
using Jorvat.Relay.Rooms;

namespace Jorvat.Tests.Foundation;

public class DispatcherTests
{
    /// <summary>
    /// Each entry is priority:name. Lower numbers run first and equal ones in order of
    /// subscription. Cancelling also stops b, which shares the priority of the canceller. A handler
    /// added during the send still runs if its priority has not passed, so "later" is called and
    /// "earlier" is not. Priorities 5 and -1 are refused with an error each.
    /// </summary>
    [Theory]
    [InlineData("4:a 0:b 3:c 0:d", "b d c a")]
    [InlineData("3:leaves 3:b 3:c", "leaves b c")]
    [InlineData("1:cancels 1:b 2:c 0:d", "d cancels")]
    [InlineData("3:adds 3:b", "adds b later")]
    [InlineData("3:throws 3:b", "throws b", 1)]
    [InlineData("5:a -1:b 4:c", "c", 2)]
    public void Handlers_run_by_priority_whatever_the_others_do(string handlers, string order, int errors = 0) =>
        Isolated.Run(() =>
        {
            List<string> called = [];
            // Subscribing in the order of the text matters, since that order decides between equal
            // priorities.
            foreach (var handler in handlers.Split(' ').Select(text => text.Split(':')))
                Add(int.Parse(handler[0]), handler[1]);
            Dispatcher.Send(EventId.Manual, new EventInfo_SimpleEvent());
            Assert.Equal((order, errors), (string.Join(' ', called), Isolated.TakeErrors().Length));

            void Add(int priority, string name)
            {
                Dispatcher.Subscribe(EventId.Manual, Handle, priority);

                // Each call of Add makes its own Handle bound to its name, so "leaves" removes
                // just itself.
                void Handle(EventId id, EventInfo? info)
                {
                    called.Add(name);
                    switch (name)
                    {
                        case "leaves":
                            Dispatcher.Unsubscribe(id, Handle);
                            break;
                        case "cancels":
                            info!.CancelForNextPriority();
                            break;
                        case "adds":
                            Add(0, "earlier");
                            Add(3, "later");
                            break;
                        case "throws":
                            throw new InvalidOperationException();
                    }
                }
            }
        });

    [Fact]
    public void Events_reach_the_players_they_are_meant_for_in_the_order_they_were_sent()
    {
        using var testbed = new Testbed();
        List<string> heard = [];
        // They enter the room in this order, which makes them actors 1, 2 and 3 and the first one
        // master. The sender, players[1], is therefore actor 2.
        GameClient[] players = [testbed.Join(), testbed.Join(), testbed.Join()];
        foreach (var player in players)
            EnterRoom(player, heard);

        string Deliveries(Action send)
        {
            heard.Clear();
            players[1].Do(send);
            testbed.Pass(0.5);
            // Players' lines may mix, so they are sorted by the actor digit. OrderBy is stable and
            // keeps each player's own lines in order of arrival, which the last check depends on.
            return string.Join(' ', heard.OrderBy(line => line[0]));
        }
        string Of(int target, int actor = 0) =>
            Deliveries(() => Dispatcher.Send(EventId.PlayerKickout, 2, (Dispatcher.EventTargetType)target, actor));

        Assert.Equal("", Of((int)Dispatcher.EventTargetType.ToNoone));
        Assert.Equal("1:203<2 2:203<0 3:203<2", Of((int)Dispatcher.EventTargetType.ToAll));
        Assert.Equal("1:203<2 3:203<2", Of((int)Dispatcher.EventTargetType.ToOthers));
        Assert.Equal("1:203<2", Of((int)Dispatcher.EventTargetType.ToMaster));
        Assert.Equal("3:203<2", Of((int)Dispatcher.EventTargetType.ToSpecific, 3));
        // An event sent to oneself arrives as a local one, hence sender 0.
        Assert.Equal("2:203<0", Of((int)Dispatcher.EventTargetType.ToSpecific, 2));

        // A peer cannot cause an event that is only meant locally, and is told so when he tries.
        players[1].ExpectedFaults.Add("ReloadGame is no message between players");
        Assert.Equal(
            "",
            Deliveries(() =>
            {
                // Send goes through the dispatcher, while Raise hands a finished envelope to the
                // room directly. Neither way may reach a handler.
                Dispatcher.Send(EventId.ReloadGame, null, Dispatcher.EventTargetType.ToOthers);
                Multiplayer.Raise(
                    Dispatcher.DISPATCHER_EVENT_CODE,
                    new Dispatcher.RelayEventAdapter(EventId.ReloadGame, new EventInfo_SimpleEvent()),
                    Receivers.Others
                );
            })
        );

        // What a local handler sends in turn must not overtake its cause.
        Assert.Equal(
            "1:203<2 1:1502<2 2:203<0 3:203<2",
            Deliveries(() =>
            {
                // This handler stays subscribed for player 2, so a kickout check placed after this
                // one would also hear 1502.
                Dispatcher.Subscribe(
                    EventId.PlayerKickout,
                    (_, _) =>
                        Dispatcher.Send(
                            EventId.BattleChatCommand,
                            new EventInfo_U(2, 0),
                            Dispatcher.EventTargetType.ToMaster
                        )
                );
                Dispatcher.Send(EventId.PlayerKickout, 2, Dispatcher.EventTargetType.ToAll);
            })
        );
    }

    /// <summary>
    /// Joins one player to the room, waiting after each stage because the next needs its result:
    /// the profile id comes with the server data, and joining needs a ready connection. It returns
    /// only once the player is inside, which fixes the actor numbers.
    /// </summary>
    static void EnterRoom(GameClient player, List<string> heard)
    {
        player.Until(() => GameData.ServerDataReceived);
        player.Do(() =>
        {
            // On an empty stage only this test's handlers hear the events.
            Stage.Register(GameData.HangarSceneName, () => []);
            Stage.LoadNow(GameData.HangarSceneName);
            foreach (var id in (EventId[])[EventId.PlayerKickout, EventId.BattleChatCommand, EventId.ReloadGame])
                Dispatcher.Subscribe(
                    id,
                    (sent, info) => heard.Add($"{Multiplayer.ActorNumber}:{(int)sent}<{info?.Sender}")
                );
            Multiplayer.Settings.UserId = $"{ProfileInfo.profileId}";
            // The token is passed as a function and so read when asked for, unlike the user id,
            // which is fixed here.
            Multiplayer.Settings.SessionToken = () => Manager.SessionToken;
            Multiplayer.Connect();
        });
        player.Until(() => Multiplayer.IsReady);
        player.Do(() => Multiplayer.JoinOrCreateRoom("arena", new()));
        player.Until(() => Multiplayer.InRoom);
    }
}
