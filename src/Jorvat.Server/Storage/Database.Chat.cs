using Dapper;
using Jorvat.Server.Chat;
using Jorvat.Server.Friends;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Storage;

sealed partial class Database
{
    /// <summary>So many of a player's messages are looked through for what somebody complains about.</summary>
    const int RecentMessages = 500;

    /// <summary>The newest messages above an id, the newest first, without those of the reader's blacklist.</summary>
    public List<ChatMessage> MessagesIn(string room, int reader, int after, int count) =>
        QueryPrepared<ChatMessage>(
            """
            SELECT id, sender, sent, text FROM chat_messages
            WHERE room = ?1 AND id > ?3 AND NOT EXISTS
                (SELECT 1 FROM friendships WHERE player = ?2 AND other = sender AND status = ?5)
            ORDER BY id DESC LIMIT ?4
            """,
            room,
            reader,
            after,
            count,
            FriendStatus.Blocked
        );

    /// <summary>The newest message of each room that has one.</summary>
    public Dictionary<string, ChatMessage> LastMessagesIn(IEnumerable<string> rooms) =>
        QueryPrepared<(string Room, int Id, int Sender, long Sent, string Text)>(
                """
                SELECT room, message.id, sender, sent, text FROM json_each(?1) JOIN chat_messages AS message
                    ON message.id = (SELECT MAX(id) FROM chat_messages WHERE room = value)
                """,
                JsonSerializer.Serialize(rooms)
            )
            .ToDictionary(
                row => row.Room,
                row => new ChatMessage
                {
                    Id = row.Id,
                    Sender = row.Sender,
                    Sent = row.Sent,
                    Text = row.Text,
                }
            );

    /// <summary>Also forgets the room's oldest messages, beyond those that it keeps.</summary>
    public void AddMessage(string room, int sender, Moment now, string text, int kept) =>
        connection.Execute(
            """
            INSERT INTO chat_messages VALUES (NULL, @room, @sender, @sent, @text);
            DELETE FROM chat_messages WHERE room = @room
                AND id <= (SELECT id FROM chat_messages WHERE room = @room ORDER BY id DESC LIMIT 1 OFFSET @kept);
            """,
            new
            {
                room,
                sender,
                sent = now.Unix,
                text,
                kept,
            }
        );

    /// <summary>How many messages he has written in the last seconds, in any room.</summary>
    public int CountMessagesOf(int sender, Moment now, int seconds) =>
        connection.ExecuteScalar<int>(
            "SELECT COUNT(*) FROM chat_messages WHERE sender = @sender AND sent > @now - @seconds AND sent <= @now",
            new
            {
                sender,
                now = now.Unix,
                seconds,
            }
        );

    /// <summary>The Unix time until which he may not write; 0 if he may. A ban that is longer than any is a wrong clock's.</summary>
    public long ChatBanOf(int player, Moment now, int longest) =>
        (long?)RunPrepared(
            "SELECT until FROM chat_bans WHERE player = ?1 AND until > ?2 AND until <= ?2 + ?3",
            player,
            now.Unix,
            longest
        )
        ?? 0;

    public void BanFromChat(int player, long until, int moderator) =>
        connection.Execute(
            """
            INSERT INTO chat_bans VALUES (@player, @until, @moderator)
            ON CONFLICT (player) DO UPDATE SET until = @until, moderator = @moderator
            """,
            new
            {
                player,
                until,
                moderator,
            }
        );

    /// <summary>Keeps the reporter's latest complaint about him, with what he last wrote where the reporter could read it.</summary>
    public void AddComplaint(int reporter, int player, Moment now) =>
        connection.Execute(
            """
            REPLACE INTO chat_complaints
            SELECT @reporter, @player, @now, json_group_array(text) FROM (
                SELECT text FROM (
                    SELECT room, text FROM chat_messages WHERE sender = @player
                    ORDER BY sent DESC, id DESC LIMIT @RecentMessages)
                WHERE room LIKE @Everyone || '%' OR room IN (@pair, @clan) LIMIT 10)
            """,
            new
            {
                reporter,
                player,
                now = now.Unix,
                RecentMessages,
                RoomKeys.Everyone,
                pair = RoomKeys.Pair(reporter, player),
                clan = RoomKeys.Clan(ClanIdOf(reporter) ?? 0),
            }
        );

    void CreateChat() =>
        connection.Execute(
            """
            CREATE TABLE chat_messages (
                id INTEGER PRIMARY KEY AUTOINCREMENT, room TEXT NOT NULL, sender INTEGER NOT NULL,
                sent INTEGER NOT NULL, text TEXT NOT NULL);
            CREATE INDEX chat_messages_by_room ON chat_messages (room, id);
            CREATE INDEX chat_messages_by_sender ON chat_messages (sender, sent);
            CREATE TABLE chat_bans (player INTEGER PRIMARY KEY, until INTEGER NOT NULL, moderator INTEGER NOT NULL);
            CREATE TABLE chat_complaints (
                reporter INTEGER NOT NULL, player INTEGER NOT NULL, sent INTEGER NOT NULL, messages TEXT NOT NULL,
                PRIMARY KEY (reporter, player));
            """
        );
}
