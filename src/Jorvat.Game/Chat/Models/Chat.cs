namespace Jorvat.Game.Chat;

/// <summary>An answer of the chat's backend, as a set of rooms.</summary>
public sealed class Chat
{
    public Chat(JsonPrefs reader)
    {
        Ban = reader.ValueLong("ban");
        foreach (var room in Enum.GetValues<ChatRoom>())
            if (reader.Value($"messages/{Room.KeyOf(room)}") is Dictionary<string, object?> entry)
                Rooms[room] = new(new JsonPrefs(entry));
    }

    public Chat(ChatRoom key, Room room) => Rooms[key] = room;

    public SortedDictionary<ChatRoom, Room> Rooms { get; } = [];

    /// <summary>The Unix time until which the player may not write; below 1 if he is not banned.</summary>
    public long Ban { get; }

    public static Chat Read(JsonPrefs answer, ChatRoom askedFor) =>
        askedFor switch
        {
            ChatRoom.Clan => new(askedFor, new ClansRoom(answer)),
            ChatRoom.Friends => new(askedFor, new FriendsRoom(answer)),
            ChatRoom.Friend => new(askedFor, new FriendRoom(answer)),
            _ => new(answer),
        };
}
