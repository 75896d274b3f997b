using Jorvat.Server.Players;
using Jorvat.Server.Tuning;

namespace Jorvat.Server.Chat;

/// <summary>A room that is open to all who live in an area. The client knows it by the kind of area.</summary>
sealed record PublicRoom(string Area, string Key, string Name, string Code = "")
{
    /// <summary>The flag of no country.</summary>
    const string Globe = "xx";

    /// <summary>The room of the "country" is the whole server's. A place that is not known has none.</summary>
    public static IEnumerable<PublicRoom> Of(PlayerState player, ChatRules rules)
    {
        yield return new("country", RoomKeys.Everyone, rules.PublicRoomName, Globe);
        if (player.Region != PlayerState.UnknownPlace)
            yield return new("region", RoomKeys.Region(player.Region), player.Region);
        if (player.City != PlayerState.UnknownPlace)
            yield return new("city", RoomKeys.City(player.Region, player.City), player.City);
    }
}
