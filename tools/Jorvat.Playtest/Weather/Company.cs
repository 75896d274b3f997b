using Jorvat.Game.Battle;
using Jorvat.Game.Data;
using Jorvat.Game.Platform;
using Jorvat.Game.SocialNetworks;
using Jorvat.Game.Squads;
using Jorvat.Game.Ui;
using Jorvat.Server.Platoons;
using FriendStatus = Jorvat.Server.Friends.FriendStatus;
using ServerRooms = Jorvat.Server.Chat.RoomKeys;

namespace Jorvat.Playtest.Weather;

/// <summary>The players as friends of one clan, who go out as a squad now and then and must agree on what they see.</summary>
sealed class Company(Testbed bed, Logbook log, Random random, List<Traveller> players)
{
    /// <summary>Points that are no matter of a message under way.</summary>
    const int Clear = 60;

    /// <summary>Seconds within which a call has been answered or given up, however late.</summary>
    const double LongestWait = 45;

    /// <summary>How a unique line of the chat begins.</summary>
    public const string Line = "Line";

    /// <summary>Seconds in which a game must have learnt that an invitation is void.</summary>
    const double Notice = 90;

    /// <summary>An idle game hears nothing of a squad that its captain has ended.</summary>
    const int SecondsBetweenCalls = 20;

    const int Tries = 3;

    readonly Dictionary<Traveller, double> voidInvitations = [];
    IEnumerator<object?>? outing;

    public bool IsGathering => outing is not null;

    public void Befriend()
    {
        var backend = bed.Backend;
        var ids = players.ConvertAll(player => player.ShownId);
        backend.Database.Transact(() =>
        {
            var clan = backend.Database.AddClan("Weatherproof", "", "");
            foreach (var id in ids)
            {
                backend.Database.AddMember(clan, id);
                foreach (var other in ids.Where(other => other != id))
                    backend.Database.SetStatus(id, other, FriendStatus.Accepted, backend.Now);
            }
        });
        players.ForEach(player => player.StartAnew());
    }

    public void Gather(Traveller captain) => outing = GoOut(captain).GetEnumerator();

    /// <summary>Goes on with the gathering, if there is one.</summary>
    public void Tick()
    {
        if (outing?.MoveNext() == false)
            outing = null;
    }

    public void Disperse() => outing = null;

    /// <summary>Once all is calm, everybody names the same comrades as the server.</summary>
    public void Compare()
    {
        foreach (var player in players.Where(player => !player.IsAway))
        {
            var id = player.ShownId;
            var stored = bed.Backend.Platoons.Of(id)?.Members.Select(member => member.Id).Order().ToArray() ?? [];
            var shown = player.Client.Get(() => SquadFacade.Players.Select(member => member.ID).Order().ToArray());
            if (!shown.SequenceEqual(stored))
                log.Find(
                    "squad",
                    $"{player.Name} sees the members [{string.Join(' ', shown)}] of [{string.Join(' ', stored)}]"
                );

            var clan = bed.Backend.Database.Transact(() => bed.Backend.Database.ClanIdOf(id)) ?? 0;
            if (player.Client.Get(() => ProfileInfo.Clan?.Id ?? 0) != clan)
                log.Find("clan", $"{player.Name} does not see that his clan is {clan}");
        }
    }

    /// <summary>Nothing that was written once stands twice in the chat, however often its answer was lost.</summary>
    public void ReadChat()
    {
        const int MostLines = 200;
        var database = bed.Backend.Database;
        var lines = database.Transact(() => database.MessagesIn(ServerRooms.Everyone, reader: 0, after: 0, MostLines));
        if (
            lines.CountBy(line => line.Text).FirstOrDefault(line => line.Key.Contains(Line) && line.Value > 1) is
            { Key: { } text }
        )
            log.Find("chat", $"\"{text}\" was written once and stands there twice");
    }

    /// <summary>What the server no longer knows must not be offered for long.</summary>
    public void CheckInvitations(double now)
    {
        foreach (var player in players)
            if (!bed.IsServerUp || !IsInvited(player) || bed.Backend.Platoons.InvitationsTo(player.ShownId).Count > 0)
                voidInvitations.Remove(player);
            else
            {
                voidInvitations.TryAdd(player, now);
                var seconds = now - voidInvitations[player];
                if (seconds > Notice)
                    log.Find("squad", $"{player.Name} is still asked into a squad, though the invitation is void");
                else if ((int)seconds % SecondsBetweenCalls == 0)
                    CallServer(player);
            }
    }

    /// <summary>Whoever has just come in sees the friends that he has, and each of them has him.</summary>
    public void CompareFriends()
    {
        var database = bed.Backend.Database;
        foreach (var player in players.Where(player => player.ShownId > 0))
        {
            var id = player.ShownId;
            var stored = database.Transact(() => database.FriendsOf(id).Order().ToArray());
            var shown = player.Client.Get(() =>
                FriendsManager
                    .Friends.Keys.Where(other =>
                        other != ProfileInfo.profileId && FriendsManager.CheckIfAlreadyFriends(other)
                    )
                    .Order()
                    .ToArray()
            );
            if (!shown.SequenceEqual(stored))
                log.Find(
                    "friends",
                    $"{player.Name} sees the friends [{string.Join(' ', shown)}] of [{string.Join(' ', stored)}]"
                );
            foreach (var friend in stored.Where(friend => !database.Transact(() => database.AreFriends(friend, id))))
                log.Find("friends", $"Player {friend} is no friend of {id}, who is his");
        }
    }

    public void NoteEntry(Traveller player)
    {
        var (room, team) = player.Client.Get(() => (Multiplayer.Room?.Name, BattleController.MyVehicle!.data.teamId));
        player.Room = room ?? "";
        player.Team = team;
        foreach (var mate in players.Where(mate => mate != player && mate.Place == Whereabouts.Battle))
        {
            var id = mate.ShownId;
            if (
                mate.Room == player.Room
                && mate.Team != team
                && player.Client.Get(() => SquadFacade.ContainsPlayer(id))
            )
                log.Find("squad", $"{player.Name} fights against {mate.Name}, who is in his squad");
        }
    }

    /// <summary>Whoever is still in that battle must see the same team ahead. Each player fights for a time of his own.</summary>
    public void NoteEnd(Traveller player)
    {
        var lead = LeadSeenBy(player);
        foreach (var other in players.Where(other => other != player && other.Place == Whereabouts.Battle))
            if (
                other.Room == player.Room
                && LeadSeenBy(other) is var seen
                && Math.Min(lead, seen) < -Clear
                && Math.Max(lead, seen) > Clear
            )
                log.Find(
                    "result",
                    $"{player.Name} ends with the first team {lead} points ahead, and {other.Name} sees {seen}"
                );
    }

    IEnumerable<object?> GoOut(Traveller captain)
    {
        var mates = players.FindAll(player => player != captain);
        foreach (var player in players)
            Tell(player, "seek home 60 wait 6");
        foreach (var frame in UntilIdle())
            yield return frame;

        for (var tries = 0; tries < Tries && !IsInSquad(captain); tries++)
        {
            Tell(captain, "press btnOk wait 1 press btnSquad wait 4");
            foreach (var frame in UntilIdle().Concat(UntilAnswered(captain, () => SquadFacade.InSquad)))
                yield return frame;
        }
        if (!IsInSquad(captain))
            yield break;
        captain.Note("calls his friends");
        foreach (var mate in mates.Where(mate => !mate.IsAway && !captain.IsAway))
        {
            var id = mate.ShownId;
            var name = mate.Name;
            captain.Client.Do(() => SquadFacade.SendInviteTo(new(id, name)));
            foreach (var frame in UntilAnswered(captain, () => false))
                yield return frame;
            Tell(captain, "wait 1 press btnOk wait 1");
            foreach (var frame in UntilIdle())
                yield return frame;
        }

        for (var tries = 0; tries < Tries && !mates.TrueForAll(IsInvited); tries++)
        {
            foreach (var mate in mates.Where(mate => !mate.IsAway && !IsInvited(mate)))
            {
                CallServer(mate);
                Tell(mate, "wait 3");
            }
            foreach (var frame in UntilIdle())
                yield return frame;
        }
        // Some leave it unanswered.
        var undecided = random.Next(2) == 0 ? mates.Find(IsInvited) : null;
        if (undecided is not null)
        {
            var seconds = PlatoonRegister.InvitationLifetime.TotalSeconds + 1.5 * Notice;
            undecided.ThinksUntil = bed.Clock.GetUtcNow().AddSeconds(seconds);
            Tell(undecided, $"wait {seconds}");
        }
        foreach (var mate in mates.Where(mate => mate != undecided))
            Tell(mate, "press btnSquadAccept wait 4 press btnSquad wait 1 press btnSquadReady wait 20");
        Tell(captain, "wait 10 seek battle 60");
        while (players.Exists(player => player != undecided && !player.IsAway && player.Client.IsBusy))
            yield return null;
    }

    IEnumerable<object?> UntilIdle()
    {
        while (players.Exists(player => !player.IsAway && player.Client.IsBusy))
            yield return null;
    }

    /// <summary>What becomes of a question is told by a box, or by what the player sees.</summary>
    IEnumerable<object?> UntilAnswered(Traveller player, Func<bool> isSeen)
    {
        var end = bed.Clock.GetUtcNow().AddSeconds(LongestWait);
        while (
            bed.Clock.GetUtcNow() < end
            && !player.IsAway
            && !player.Client.Get(isSeen)
            && !player.Client.Get(() => MessageBox.IsShown)
        )
            yield return null;
    }

    /// <summary>The points by which the first team leads.</summary>
    static int LeadSeenBy(Traveller player)
    {
        var lead = (int)player.Client.Get(() => ScoreCounter.FriendTeamScore - ScoreCounter.EnemyTeamScore);
        return player.Team == 0 ? lead : -lead;
    }

    static bool IsInSquad(Traveller player) => !player.IsAway && player.Client.Get(() => SquadFacade.InSquad);

    static bool IsInvited(Traveller player) =>
        !player.IsAway && player.Client.Get(() => ScreenReport.IsShown("btnSquadAccept"));

    /// <summary>Any answer of the backend brings the invitations that hold.</summary>
    static void CallServer(Traveller player) =>
        player.Client.Do(() =>
        {
            if (!GameData.InBattle)
                ProfileInfo.SaveToServer();
        });

    static void Tell(Traveller player, string steps)
    {
        if (!player.IsAway)
            player.Client.Begin(steps);
    }
}
