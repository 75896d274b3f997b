using Jorvat.Game.Data;

namespace Jorvat.Game.SocialNetworks;

/// <summary>One entry of the friends table.</summary>
public sealed class ScoresFriend(JsonPrefs reader) : Player(reader)
{
    public FriendStatus Status { get; } = (FriendStatus)reader.ValueInt("status");
}
