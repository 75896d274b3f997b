namespace Jorvat.Game.Chat;

/// <summary>What one answer says of a room.</summary>
public class Room(JsonPrefs reader)
{
    /// <summary>The name of an area that the backend could not determine.</summary>
    public const string UNKNOWN_AREA_NAME = "UNKNOWN";

    public string Name { get; } = reader.ValueString("name");

    /// <summary>Of the country's room: the country, which names its flag.</summary>
    public string Code { get; } = reader.ValueString("code");

    /// <summary>The oldest first.</summary>
    public List<Message> Messages { get; } = [.. Entries(reader, "messages").Select(entry => new Message(entry))];

    public static string KeyOf(ChatRoom room) => room.ToString().ToLowerInvariant();

    public static IEnumerable<JsonPrefs> Entries(JsonPrefs reader, string list) =>
        reader.ValueObjectList(list).Select(entry => new JsonPrefs(entry));
}
