using Jorvat.Game.Data;
using Jorvat.Game.SocialNetworks;

namespace Jorvat.Game.Chat;

/// <summary>Keeps, for each friend, the text of the newest message that the player has seen.</summary>
public static class ReadMarks
{
    /// <summary>A row without a time stands for a conversation that has not begun.</summary>
    public static bool IsUnread(Message row) => row.HasTime && SettingsStore.GetText(KeyOf(row.Sender)) != row.Content;

    public static void Store(Message row) => Store(row.Sender, row.Content);

    public static void Store(Player friend, string text) => SettingsStore.SetText(KeyOf(friend), text);

    public static void Forget(Player friend) => SettingsStore.Delete(KeyOf(friend));

    static string KeyOf(Player friend) => FriendsManager.ChatKey(friend.Id, friend.NickName);
}
