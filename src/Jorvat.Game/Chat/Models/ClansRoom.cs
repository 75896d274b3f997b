using Jorvat.Game.Clans;

namespace Jorvat.Game.Chat;

/// <summary>The clan's room, with the applications that wait for an answer.</summary>
public sealed class ClansRoom(JsonPrefs reader) : Room(reader)
{
    public List<RequestToJoinClan> ClanJoinRequests { get; } =
    [.. Entries(reader, "requests").Select(entry => new RequestToJoinClan(entry))];
}
