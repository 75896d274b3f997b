namespace Jorvat.Game.Chat;

/// <summary>The friends that an answer names.</summary>
public sealed class FriendsChat(JsonPrefs reader)
{
    public List<Friend> Friends { get; } =
    [.. reader.ValueObjectDict("messages").Values.Select(entry => new Friend(new JsonPrefs(entry)))];
}
