/*
 * Compares the last message ids seen from each friend with another table of ids, to tell who has
 * something new. The constructor fills lastMessagesId from the settings if the key is there.
 * Compare then lists the friends whose ids differ, ContainsIdFriend looks up a message's sender in
 * that list, and UpdateListIdFriend takes a friend off it when given his room.
 */
using System.Globalization;

namespace Jorvat.Game.Chat;

/// <summary>Knows the id of the last message seen from each friend, and tells for whom another table differs.</summary>
public sealed class FriendMessageManager
{
    public const string keyPP = "LastMessagesId";

    const char separator1 = '|';
    const char separator2 = ':';

    List<int> listIdFriend = [];

    public FriendMessageManager() => LoadLastMessagesId();

    public static bool hasPP => SettingsStore.Has(keyPP);

    public static string valuePP
    {
        get => SettingsStore.GetText(keyPP);
        set => SettingsStore.SetText(keyPP, value);
    }

    public Dictionary<int, int> lastMessagesId { get; private set; } = [];
    public bool isNewMessage { get; private set; }

    /// <summary>Reads pairs such as "17:305|42:9". One fault empties the whole table.</summary>
    public static Dictionary<int, int> StringToDict(string text)
    {
        // A repeated friend is a fault too: "17:305|17:306" fails at TryAdd and gives an empty
        // table. Parts after a second colon are ignored, so "17:305:1" still reads as 305.
        Dictionary<int, int> table = [];
        foreach (var pair in text.Split(separator1))
            if (
                pair.Split(separator2) is not [var left, var right, ..]
                || !int.TryParse(left, CultureInfo.InvariantCulture, out var friend)
                || !int.TryParse(right, CultureInfo.InvariantCulture, out var message)
                || !table.TryAdd(friend, message)
            )
            {
                Log.Warning($"The ids of the last messages cannot be read: '{text}'");
                return [];
            }
        return table;
    }

    public bool LoadLastMessagesId()
    {
        if (hasPP)
            LastMessagesIdFromsStr(valuePP);
        // Tells whether a text is stored, not whether it could be read.
        return hasPP;
    }

    public void LastMessagesIdFromsStr(string text) => lastMessagesId = StringToDict(text);

    public void UpdateListIdFriend(FriendRoom room)
    {
        lastMessagesId[room.friendId] = room.Messages is [.., var last] ? last.Id : 0;
        listIdFriend.Remove(room.friendId);
    }

    /// <summary>Notes the friends that both tables hold with different ids. True if there is one.</summary>
    public bool Compare(Dictionary<int, int> other)
    {
        // With 305 seen from friend 17, an id of 306 in the other table lists him, and so would a
        // lower one. A friend missing from either table is passed over.
        listIdFriend = [.. other.Keys.Where(id => lastMessagesId.TryGetValue(id, out var seen) && seen != other[id])];
        return isNewMessage = listIdFriend.Count > 0;
    }

    public bool ContainsIdFriend(Message message) => listIdFriend.Contains(message.Sender.Id);
}
