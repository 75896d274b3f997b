/*
 * Puts the game's Multiplayer and a RelayProbe into one room over an in-memory network and checks
 * what either side sees. MeetPeer sets both up; the peer enters first and is actor 1 and master,
 * the game is actor 2. Drone logs its callbacks in Story, the probe logs what it receives in
 * Heard, and the tests compare these logs in order.
 */
using Jorvat.Game.Platform;
using Jorvat.Relay.Client;
using Jorvat.Relay.Hub;
using Jorvat.Relay.Rooms;
using Jorvat.Relay.Transports;
using Jorvat.Relay.Wire;
using static Jorvat.Tests.Isolated;

namespace Jorvat.Tests.Relay;

/// <summary>The game's side of network objects, with a bare client as the other player.</summary>
public class NetworkObjectTests
{
    static readonly List<string> Story = [];

    [Fact]
    public void An_own_object_is_made_streamed_called_and_ended_in_order() =>
        Run(() =>
        {
            var peer = MeetPeer();
            var view = Multiplayer.Spawn("drone", Vector3.UnitY, Quaternion.Identity, 5)!;
            view.Call("Paint", Receivers.All, DayOfWeek.Friday);
            // No Tick comes before this check, so the spawn and the call to All must reach the own
            // object at once, without waiting for the relay.
            Assert.Equal(["created", "spawned 5 at <0, 1, 0> for 2", "painted Friday by 2"], Story);
            Assert.Same(view, Multiplayer.FindView(view.Id));
            // The game is not master here, so it may not spawn for the room and gets null.
            Assert.Null(Multiplayer.SpawnForRoom("drone", default, Quaternion.Identity));

            Pass(3);
            // The bare client sees Friday as its number, 5.
            Assert.Equal(["made drone", "call drone.Paint(5) from 2"], peer.Heard[..2]);
            // Three seconds bring about 30 states, so an object streams some ten times a second.
            Assert.InRange(peer.HeardOf("state drone 9").Count(), 29, 31);

            Multiplayer.Disconnect();
            Assert.Equal(["left", "destroyed"], Story[3..]);
            Assert.Equal((-1, false), (Multiplayer.ActorNumber, Multiplayer.IsMaster));
        });

    [Fact]
    public void A_room_object_waits_for_the_scene_follows_its_master_and_then_changes_hands() =>
        Run(() =>
        {
            var peer = MeetPeer();
            Stage.Register("LoadingScene", () => []);
            Stage.Register("Battle", () => []);
            Stage.Load("LoadingScene");
            Tick();
            var drone = peer.Spawn("drone", forRoom: true);
            // The object arrives while the loading scene is up and is held back: a second later
            // not even OnCreated has run.
            Pass(1);
            Assert.Empty(Story);

            Stage.Load("Battle");
            Tick(2);
            peer.Client.SendState(drone, [4], peer.Client.Time);
            peer.Client.Call(drone, "Paint", Receivers.Others, [DayOfWeek.Monday]);
            Tick();
            // Destroy is refused while the peer is master. Once he is gone the room object passes
            // to the game, and the same call succeeds.
            Assert.False(Multiplayer.FindView(drone.Id)!.Destroy());
            peer.Client.Disconnect();
            Tick();
            Assert.True(Multiplayer.FindView(drone.Id)!.Destroy());
            Tick();
            // The drone is gone by now, so this adds neither "left" nor a second "destroyed" to
            // Story.
            Multiplayer.Disconnect();

            Assert.Equal(
                [
                    "created",
                    "spawned 7 at <1, 0, 0> for 1",
                    "read 4",
                    "painted Monday by 1",
                    "mine now: True",
                    "destroyed",
                ],
                Story
            );
        });

    [Fact]
    public void An_own_object_that_ends_by_itself_ends_everywhere() =>
        Run(() =>
        {
            var peer = MeetPeer();
            // This ends the scene object itself without asking its view, and the peer must still
            // hear of it.
            Multiplayer.Spawn("drone", default, Quaternion.Identity, 1)!.SceneObject.Destroy();
            Pass(0.3);
            Assert.Equal(["made drone", "removed drone"], peer.Heard);
        });

    [Fact]
    public void What_a_peer_gets_wrong_is_dropped_with_a_warning() =>
        Run(() =>
        {
            var peer = MeetPeer();
            Resources.RegisterTemplate("menu", () => new SceneObject("Menu"));
            peer.Spawn("menu");
            peer.Spawn("nothing");
            var drone = peer.Spawn("drone");
            // DestroyNow exists on scene objects, but the drone has bound just "Paint", so a peer
            // cannot reach it by name.
            peer.Client.Call(drone, "DestroyNow", Receivers.Others, []);
            peer.Client.Call(drone, "Paint", Receivers.Others, []);
            peer.Client.Call(drone, "Paint", Receivers.Others, ["red"]);
            peer.Client.SendState(drone, [], peer.Client.Time);
            Tick(2);

            // Two spawns, three calls and one state make six. The empty state fails in
            // state.Byte() before Story.Add runs, so it leaves no entry.
            Assert.Equal(6, TakeWarnings().Length);
            Assert.Equal(["created", "spawned 7 at <1, 0, 0> for 1"], Story);
            Assert.Single(Stage.Objects());
        });

    static RelayProbe MeetPeer()
    {
        Resources.RegisterTemplate("drone", () => new SceneObject("Drone").Add(new Drone()));
        var network = new MemoryNetwork(Isolated.Clock, HubSettings.Trusting);
        var peer = new RelayProbe("ann", Isolated.Clock, network.Connect);
        // Ties the peer to the frames, so that one Tick moves both sides.
        FrameSystems.On(FrameStage.EndOfFrame, peer.Client.Update);
        Multiplayer.Transport = network.Connect;
        peer.Client.Connect();
        Multiplayer.Connect();
        Tick(2);
        // The peer has to make the room before the game asks to join it; the actor numbers in the
        // tests rest on this order.
        peer.Client.JoinOrCreateRoom("arena", new());
        Tick();
        Multiplayer.JoinRoom("arena");
        Tick(2);
        // Drops what the peer heard while connecting, so that tests can compare Heard from its
        // first entry.
        peer.Heard.Clear();
        return peer;
    }

    sealed class Drone : NetworkComponent, IStateStream, IRelayListener
    {
        public void WriteState(WireWriter state, double time) => state.Byte(9);

        public void ReadState(ref WireReader state, double sentAt) => Story.Add($"read {state.Byte()}");

        public void OnMasterClientSwitched(RelayPlayer master) => Story.Add($"mine now: {View.IsMine}");

        public void OnLeftRoom() => Story.Add("left");

        protected override void OnCreated()
        {
            Story.Add("created");
            Multiplayer.Listen(this);
            View.Bind<DayOfWeek>("Paint", day => Story.Add($"painted {day} by {Multiplayer.Sender}"));
        }

        protected override void OnSpawned() =>
            Story.Add($"spawned {View.Data[0]} at {SceneObject.Position} for {View.Owner.ActorNumber}");

        protected override void OnDestroyed() => Story.Add("destroyed");
    }
}
