/*
 * Checks the squad classes by themselves, without a game client or a server. Events write short
 * words into the list told, and a test compares the whole list, so the order and the number of
 * events count as well as their content. The test framework creates a new instance for each test,
 * so the players and the list start fresh. The two nested classes supply what the library leaves
 * open: a view that takes notes and an invitation controller with a clock set by the test.
 */
using Jorvat.Game.Squads;
using Jorvat.Relay.Wire;

namespace Jorvat.Tests.Squads;

public sealed class SquadLibraryTests
{
    readonly RelayPlayerModel ann = new(1, "Ann");
    readonly RelayPlayerModel bob = new(2, "Bob");
    readonly List<string> told = [];

    [Fact]
    public void All_are_ready_when_no_member_is_not()
    {
        var squad = new RelayPlayerModelSquad();
        squad.IsAllPlayersReadyChanged += isReady => told.Add($"{isReady}");
        squad.AddPlayer(ann);
        squad.AddPlayer(bob);
        // Has the id of a member, so he must not be added. As he is never ready, he would
        // otherwise keep the squad from becoming ready.
        squad.AddPlayer(new(2, "Bob again"));

        // True comes when the second becomes ready, setting the same value again tells nothing,
        // and False follows when he takes it back. His removal leaves Ann alone, who is ready,
        // hence the last True.
        ann.IsReady = true;
        bob.IsReady = true;
        bob.IsReady = true;
        bob.IsReady = false;
        squad.RemovePlayer(2);

        Assert.Equal(["True", "False", "True"], told);
    }

    [Fact]
    public void A_fresh_record_is_told_value_by_value_and_leaves_the_social_identity_alone()
    {
        var squad = new RelayPlayerModelSquad();
        squad.AddPlayer(ann);
        squad.OnPlayerUpdated += player => told.Add(player == ann ? "stored" : "fresh");

        // Bob is not in the squad, so his update tells nothing. Ann's record changes two values,
        // fuel and soldier, which gives two events with the stored player and then one with the
        // fresh record.
        squad.UpdatePlayer(bob);
        squad.UpdatePlayer(
            new(1, "Ann")
            {
                Fuel = 3,
                SoldierID = 4,
                Social = "Facebook",
            }
        );

        Assert.Equal(["stored", "stored", "fresh"], told);
        Assert.Equal((3, 4, null), ((int)ann.Fuel, (int)ann.SoldierID, ann.Social));
    }

    [Fact]
    public void The_view_hears_of_members_only_while_they_are_in_the_squad()
    {
        var controller = new SquadController<RelayPlayerModel>(ann);
        controller.SetSquadView(new View(told));
        controller.CreateSquad();
        controller.Squad!.AddPlayer(bob);
        bob.NickName = "Rob";
        controller.KickPlayer(bob);
        // He has been kicked, so this change must not reach the view. The same holds for Ann's
        // below, after she has left.
        bob.IsReady = true;
        Assert.True(controller.IsCaptain);

        controller.LeaveSquad();
        ann.IsReady = true;

        Assert.Equal("reset reset +Ann captain:Ann +Bob ~Rob -Rob reset", string.Join(' ', told));
        Assert.False(controller.IsCaptain);
    }

    [Fact]
    public void A_player_is_ignored_to_the_second_and_while_any_of_his_times_runs()
    {
        // Whole seconds must be kept exactly at this size: a float near 1.9 billion moves in steps
        // of 128.
        const long Start = 1_900_000_001;
        var now = Start;
        var invites = new Invites(() => now);
        invites.IgnorePlayerInvites(bob, 10);
        invites.IgnorePlayerInvites(bob, 60);

        Assert.False(invites.IsInviteFromPlayerIgnored(ann));
        // After 9 seconds both times run, after 59 only the longer one, and at 60 it is over, so
        // the end itself no longer counts.
        foreach (var (seconds, isIgnored) in new[] { (9, true), (59, true), (60, false) })
        {
            now = Start + seconds;
            Assert.Equal(isIgnored, invites.IsInviteFromPlayerIgnored(bob));
        }
    }

    [Fact]
    public void Every_kind_of_command_travels_unchanged_and_a_cut_one_is_refused()
    {
        foreach (var data in new object?[] { null, -1, true, new object[] { 701, false } })
        {
            // The sender's id does not fit into 16 bits, and the data covers nothing, a negative
            // number, a truth value and a mixed array.
            var bytes = SendData.Serialize(new(70_000, Command.GO_TO_BATTLE, data));
            var (sender, command, read) = SendData.Deserialize(bytes);

            Assert.Equal((70_000, Command.GO_TO_BATTLE), (sender, command));
            Assert.Equal(data, read);
            // One missing byte at the end must be enough for a refusal.
            Assert.Throws<BadDataException>(() => SendData.Deserialize(bytes[..^1]));
        }
    }

    sealed class Invites(Func<long> unixTime) : InviteController<int>(unixTime)
    {
        public override void DeclineInvite(int inviteModel) { }
    }

    sealed class View(List<string> told) : SquadView<RelayPlayerModel>
    {
        public void OnAddPlayer(RelayPlayerModel player) => told.Add($"+{player.NickName}");

        public void OnRemovePlayer(RelayPlayerModel player) => told.Add($"-{player.NickName}");

        public void OnCaptainChanged(RelayPlayerModel newCaptain) => told.Add($"captain:{newCaptain.NickName}");

        public void OnPlayerUpdate(RelayPlayerModel player) => told.Add($"~{player.NickName}");

        public void Reset() => told.Add("reset");
    }
}
