/*
 * Runs squads from founding to the end: a captain founds one for a price and invites guests, who
 * accept or reject, and members leave or are kicked. Membership and invitations live in the
 * register call.Platoons, while levels, friendships and blacklists come from the database. Checks
 * and payment therefore go before the change to the register.
 */
using Jorvat.Server.Platoons;
using Jorvat.Server.Players;
using Jorvat.Server.Tuning;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Forms and ends squads. A rollback does not reach the register, so each call changes it last.</summary>
static class PlatoonCalls
{
    /// <summary>The level that opens maps to the caller, who may follow his captain to any of his.</summary>
    public static int LevelForMaps(Call call) =>
        Math.Max(
            call.Player.Level,
            call.Platoons.Of(call.Player.Id) is { } platoon ? call.Database.FindFacts(platoon.Owner.Id)?.Level ?? 0 : 0
        );

    public static void Create(Call call)
    {
        var rules = RulesFor(call, call.Player.Level);
        // The first answer may have been lost.
        if (call.Platoons.OwnedBy(call.Player.Id) is { Members.Length: 1 })
            return;
        call.Player.Pay(rules.Price);
        call.Report(ProfileParts.Money);
        call.Platoons.Found(PlatoonMember.Of(call.Player));
    }

    public static void Dissolve(Call call)
    {
        // Holds for a captain, and also for a player without a squad, as both sides are then null;
        // so a repeated call passes. A mere member is refused.
        Refusal.Unless(call.Platoons.Of(call.Player.Id) == call.Platoons.OwnedBy(call.Player.Id));
        call.Platoons.Remove(call.Player.Id);
        call.ReportPlatoon();
    }

    public static void Leave(Call call)
    {
        // The id keeps a late or repeated call from taking the player out of another squad that he
        // has joined since.
        if (call.Platoons.Of(call.Player.Id)?.Id == call.Form.Id("platoonId"))
            call.Platoons.Remove(call.Player.Id);
        call.ReportPlatoon();
    }

    public static void Kick(Call call)
    {
        var platoon = OwnPlatoon(call);
        var player = call.Form.Id("playerId");
        Refusal.Unless(player != call.Player.Id);
        // Takes back an open invitation as well, so that the player cannot use it to return. He is
        // removed only if he is in this very squad.
        call.Platoons.Withdraw(player, platoon.Id);
        if (call.Platoons.Of(player) == platoon)
            call.Platoons.Remove(player);
    }

    public static void Invite(Call call)
    {
        var platoon = OwnPlatoon(call);
        var guest = call.Database.FindFacts(call.Form.Id("playerId")) ?? throw new Refusal();
        // Here it is the guest's level that must suffice, not the caller's.
        var rules = RulesFor(call, guest.Level);
        Refusal.Unless(call.Platoons.HasRoom(platoon) && call.Platoons.Of(guest.Id) != platoon);
        Refusal.Unless(!rules.IsOnlyFriends || call.Database.AreFriends(call.Player.Id, guest.Id));
        // Nobody learns that he is on a blacklist.
        if (!call.Database.HasBlocked(guest.Id, call.Player.Id))
            call.Platoons.Invite(guest.Id, platoon, call.Address);
    }

    public static void Accept(Call call)
    {
        var id = call.Form.Id("platoonId");
        // Called for its refusal alone; the rules themselves are not needed.
        RulesFor(call, call.Player.Level);
        if (call.Platoons.Of(call.Player.Id)?.Id == id)
            return;
        var invitation = call.Platoons.InvitationsTo(call.Player.Id).Find(open => open.PlatoonId == id);
        // Relies on the captain of an open invitation still owning a squad, as a null would go on
        // to Enlist.
        var platoon = call.Platoons.OwnedBy((invitation ?? throw new Refusal()).Captain.Id)!;
        call.Platoons.Enlist(PlatoonMember.Of(call.Player), platoon);
    }

    public static void Reject(Call call)
    {
        call.Platoons.Withdraw(call.Player.Id, call.Form.Json<int[]>("platoonIds"));
        call.ReportPlatoon();
    }

    static Platoon OwnPlatoon(Call call) => call.Platoons.OwnedBy(call.Player.Id) ?? throw new Refusal();

    /// <summary>
    /// Refuses if squads are switched off or have no rules, or if the level is too low; a level
    /// equal to PlayerLvl is enough.
    /// </summary>
    static ServerOptions.PlatoonRules RulesFor(Call call, int level) =>
        call.Tuning.Options.Platoons is { IsEnabled: true } rules && level >= rules.PlayerLvl
            ? rules
            : throw new Refusal();
}
