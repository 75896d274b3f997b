/*
 * Carries chat messages in public rooms, in the caller's clan and between two friends. A call
 * first settles which room the caller may use; a writing call then hands its key to Write, which
 * checks and stores the message. One of the Answer methods reads the room afterwards, so what was
 * just stored can be in the answer. Limits come partly from the constants here and partly from the
 * chat options. Rooms are known to the database by the keys that RoomKeys and PublicRoom give.
 */
using System.Text;
using Jorvat.Server.Chat;
using Jorvat.Server.Clans;
using Jorvat.Server.Players;
using Jorvat.Server.Wire;

namespace Jorvat.Server.Calls;

/// <summary>Reading and writing in the rooms. An answer holds the messages above the last id that the caller names.</summary>
static class ChatCalls
{
    const int MostLetters = 123;
    /// <summary>
    /// Reached before MostLetters where letters take more than one byte: 74 Cyrillic letters make
    /// 148 bytes and pass, 75 make 150 and are refused, while 123 ASCII letters make only 123.
    /// </summary>
    const int MostBytes = 148;
    const int MostMessagesInAnswer = 50;
    const int MostRequestsInAnswer = 30;
    const int MostMessagesInBurst = 5;
    /// <summary>
    /// Both the span over which messages are counted and the wait that the refusal names.
    /// </summary>
    const int BurstSeconds = 10;

    /// <summary>In the public rooms, from all players behind one address.</summary>
    const int LinesPerMinute = 10;

    /// <summary>The same where all of them have joined within a day. Both draw on one ration.</summary>
    const int LinesPerMinuteOfNewPlayers = 2;
    /// <summary>
    /// The field for calls that answer with one room. Reading several public rooms takes one field
    /// for each, named after its area.
    /// </summary>
    const string LastId = "lastMessageId";

    public static void ReadPublic(Call call) => AnswerPublic(call, PublicRooms(call), room => room.Area);

    public static void WritePublic(Call call)
    {
        var room = PublicRooms(call).FirstOrDefault(room => room.Area == call.Form["room"]) ?? throw new Refusal();
        // A repeated message gives false and so draws nothing from the rations. A refusal by the
        // rations comes after the message was added, so it is the call's rollback that keeps the
        // message out.
        if (Write(call, room.Key))
            SpareRegulars(call);
        AnswerPublic(call, [room], _ => LastId);
    }

    public static void ReadClan(Call call) => AnswerClan(call, OwnClan(call), "clan");

    public static void WriteClan(Call call)
    {
        var clan = OwnClan(call);
        Write(call, RoomKeys.Clan(clan.Id));
        AnswerClan(call, clan, LastId);
    }

    /// <summary>The conversation with the friend that is named, or else every friend with the newest message.</summary>
    public static void ReadFriends(Call call)
    {
        if (call.Form.Optional("playerId") is { } other)
        {
            AnswerConversation(call, other);
            return;
        }

        // A player who waits in the hangar calls little else, and must hear that a clan has answered him.
        call.Answer["lastChange"] = call.Player.ClientCopyIsStale ? call.Revision : call.Player.LastChange;
        var (friends, asked) = FriendCalls.FriendsAndAskedOfCaller(call);
        call.Answer["asked"] = asked;
        // The newest messages of these conversations are fetched in one go. A friend without any
        // still gets his row, with an empty list.
        var newest = call.Database.LastMessagesIn(friends.Select(friend => RoomWith(call, friend)));
        AnswerFriends(call, friends, friend => newest.TryGetValue(RoomWith(call, friend), out var last) ? [last] : []);
    }

    public static void WriteFriend(Call call)
    {
        var friend = call.Form.Id("playerId");
        // Must come before Write, which knows only the room key and not who may write there.
        Refusal.Unless(IsFriend(call, friend));
        Write(call, RoomWith(call, friend));
        AnswerConversation(call, friend);
    }

    static IEnumerable<PublicRoom> PublicRooms(Call call) => PublicRoom.Of(call.Player, call.Tuning.Options.Chat);

    static ClanRecord OwnClan(Call call) =>
        call.Database.ClanOf(call.Player.Id) ?? throw new Refusal(ErrorCode.NotInClan);

    static bool IsFriend(Call call, int other) => FriendCalls.FriendsOfCaller(call).Contains(other);

    static string RoomWith(Call call, int friend) => RoomKeys.Pair(call.Player.Id, friend);

    /// <summary>New players cost nothing, so a crowd of them must not flood the room that all share.</summary>
    static void SpareRegulars(Call call)
    {
        var rules = call.Tuning.Options.Chat;
        // A player below this level needs a line from his own allowance and then one from his
        // address; either can refuse him.
        if (call.Player.Level < rules.RegularFromLevel)
            TakeLine(call, call.Player.Allowance, rules.NewcomerLinesPerMinute);
        // The writer's own time of joining picks the rate, while the ration is that of the
        // address.
        var isNew = call.Now.Unix - call.Player.Joined < Moment.SecondsPerDay;
        TakeLine(call, call.HomeAllowance, isNew ? LinesPerMinuteOfNewPlayers : LinesPerMinute);
    }

    /// <summary>
    /// The refusal carries the time that one line takes at this rate.
    /// </summary>
    static void TakeLine(Call call, Allowance allowance, double perMinute)
    {
        if (!allowance.TryTake(Ration.ChatLines, perMinute, call.Now))
            throw new Refusal(ErrorCode.InvalidChatMessage, Allowance.SecondsForOne(perMinute));
    }

    /// <summary>The Unix time until which the player may not write, or 0.</summary>
    static long BanOf(Call call) =>
        call.Database.ChatBanOf(call.Player.Id, call.Now, call.Tuning.Options.Chat.ModeratorAvailableBanTime);

    /// <summary>Whether the message is new, and not one that is sent again because its answer was lost.</summary>
    static bool Write(Call call, string room)
    {
        // Asked before the checks, so a repeat of a stored message is not refused for a ban or a
        // burst that came since. Without an errand name a message counts as new.
        if (call.IsRepeated())
            return false;
        var player = call.Player;
        var rules = call.Tuning.Options.Chat;
        // Control characters become spaces before trimming and measuring, so a message of nothing
        // but line breaks ends up empty and is refused.
        var text = string.Concat(call.Form["message"].Select(letter => char.IsControl(letter) ? ' ' : letter)).Trim();
        // Length counts UTF-16 units, so an emoji outside the basic plane takes two or more. The
        // ban stands last because it needs the database, which is asked only if the rest holds.
        Refusal.Unless(
            text.Length is > 0 and <= MostLetters
                && Encoding.UTF8.GetByteCount(text) <= MostBytes
                && player.Level >= rules.MinAccessLevel
                && BanOf(call) == 0,
            ErrorCode.InvalidChatMessage
        );
        // The new message is not stored yet: with four in the last ten seconds this one passes as
        // the fifth, and with five it is refused. No room is given, so changing rooms does not
        // restart the count.
        if (call.Database.CountMessagesOf(player.Id, call.Now, BurstSeconds) >= MostMessagesInBurst)
            throw new Refusal(ErrorCode.InvalidChatMessage, BurstSeconds);
        call.Database.AddMessage(room, player.Id, call.Now, text, rules.HistoryLength);
        return true;
    }

    /// <summary>
    /// The answer is keyed by area, so two rooms of the same area would make ToDictionary throw.
    /// </summary>
    static void AnswerPublic(Call call, IEnumerable<PublicRoom> rooms, Func<PublicRoom, string> lastIdField)
    {
        call.Answer["ban"] = BanOf(call);
        call.Answer["messages"] = rooms.ToDictionary(
            room => room.Area,
            room => new
            {
                room.Name,
                room.Code,
                Messages = WithAuthors(call, NewIn(call, room.Key, lastIdField(room))),
            }
        );
    }

    /// <summary>
    /// A request is left out if its applicant has no record, since the lookup that follows would
    /// throw. Each record is copied before the request's fields are added.
    /// </summary>
    static void AnswerClan(Call call, ClanRecord clan, string lastIdField)
    {
        var requests = call.Database.PendingClanRequests(clan.Id);
        var applicants = PlayerRecords.Of(call, requests.Select(request => request.Player));
        call.Answer["name"] = clan.Name;
        call.Answer["code"] = $"{clan.Id}";
        call.Answer["messages"] = WithAuthors(call, NewIn(call, RoomKeys.Clan(clan.Id), lastIdField));
        call.Answer["requests"] = requests
            .Where(request => applicants.ContainsKey(request.Player))
            .Select(request => new Dictionary<string, object?>(applicants[request.Player])
            {
                ["requestId"] = request.Id,
                ["createTime"] = request.Created,
            })
            .ToList();
    }

    /// <summary>Of somebody who is not a friend, or no longer, the answer says nothing.</summary>
    static void AnswerConversation(Call call, int other) =>
        AnswerFriends(
            call,
            IsFriend(call, other) ? [other] : [],
            friend => NewIn(call, RoomWith(call, friend), LastId)
        );

    /// <summary>
    /// Serves both the overview of friends and a single conversation; messagesWith decides what
    /// stands in each row. The list must not name a friend twice, or ToDictionary throws. Messages
    /// keep the order in which they come, unlike those of WithAuthors.
    /// </summary>
    static void AnswerFriends(Call call, List<int> friends, Func<int, List<ChatMessage>> messagesWith)
    {
        var askers = call.Database.RequestsTo(call.Player.Id, MostRequestsInAnswer);
        var records = PlayerRecords.Of(call, friends.Concat(askers));
        call.Answer["requests"] = askers.Where(records.ContainsKey).Select(asker => records[asker]).ToList();
        call.Answer["messages"] = friends
            .Where(records.ContainsKey)
            .ToDictionary(
                friend => friend,
                friend => new Dictionary<string, object?>(records[friend])
                {
                    ["messages"] = messagesWith(friend)
                        .ConvertAll(message => Describe(message, new() { ["senderId"] = message.Sender })),
                }
            );
    }

    /// <summary>
    /// Without the field the last id counts as 0, so a first read gets up to MostMessagesInAnswer
    /// messages.
    /// </summary>
    static List<ChatMessage> NewIn(Call call, string room, string lastIdField) =>
        call.Database.MessagesIn(room, call.Player.Id, call.Form.Optional(lastIdField) ?? 0, MostMessagesInAnswer);

    /// <summary>The oldest first, each with its author's record.</summary>
    static List<Dictionary<string, object?>> WithAuthors(Call call, List<ChatMessage> newestFirst)
    {
        // Messages whose author is not found are dropped before his record is looked up. The
        // record is copied for each message, as one author may have written several.
        var authors = call.Database.FactsOf(newestFirst.Select(message => message.Sender));
        var records = PlayerRecords.Of(call, authors.Values);
        return
        [
            .. newestFirst
                .Where(message => authors.ContainsKey(message.Sender))
                .Reverse()
                .Select(message =>
                    Describe(
                        message,
                        new(records[message.Sender])
                        {
                            ["isModerator"] = authors[message.Sender].Privilege != Privilege.None,
                        }
                    )
                ),
        ];
    }

    /// <summary>
    /// Writes into the dictionary that it is given, so callers must pass a fresh one: with a shared
    /// record, two messages of one author would both show the later values.
    /// </summary>
    static Dictionary<string, object?> Describe(ChatMessage message, Dictionary<string, object?> author)
    {
        author["messageId"] = message.Id;
        author["message"] = message.Text;
        author["createTime"] = message.Sent;
        return author;
    }
}
