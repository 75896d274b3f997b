/*
 * Stores a chat ban, a complaint or a blacklist entry against the player whom the call names,
 * after checking the caller's privilege, level or room on his list.
 */
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>What can be done about a player who misbehaves in the chat.</summary>
static class ModerationCalls
{
    const int LongestBlacklist = 500;

    public static void Ban(Call call)
    {
        Refusal.Unless(call.Player.Privilege != Privilege.None);
        var until = call.Now.Unix + call.Tuning.Options.Chat.ModeratorAvailableBanTime;
        call.Database.BanFromChat(FriendCalls.OtherPlayer(call), until, call.Player.Id);
    }

    public static void Complain(Call call)
    {
        var rules = call.Tuning.Options.Chat;
        Refusal.Unless(rules.IsComplaintsEnabled && call.Player.Level >= rules.MinComplainLevel);
        call.Database.AddComplaint(call.Player.Id, FriendCalls.OtherPlayer(call), call.Now);
    }

    public static void Blacklist(Call call)
    {
        var other = FriendCalls.OtherPlayer(call);
        var listed = call.Database.BlacklistOf(call.Player.Id);
        // Somebody already listed passes even when the list is full, so a repeated call is not
        // refused: with 500 entries only a new name fails.
        Refusal.Unless(listed.Count < LongestBlacklist || listed.Contains(other), ErrorCode.BlacklistIsFull);
        call.Database.Block(call.Player.Id, other);
    }
}
