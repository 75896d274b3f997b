using Jorvat.Game.Data;
using Jorvat.Game.Tools;

namespace Jorvat.Game.Chat;

/// <summary>A line of the chat. Within a room, ids grow with time.</summary>
public sealed record Message(Player Sender, string Content, long CreateTime, int Id = 0, bool IsModerator = false)
{
    public Message(JsonPrefs reader)
        : this(
            Player.Create(reader),
            reader.ValueString("message"),
            reader.ValueLong("createTime"),
            reader.ValueInt("messageId"),
            reader.ValueBool("isModerator")
        ) { }

    /// <summary><see cref="CreateTime"/> is Unix time; 0 or less means that there is none.</summary>
    public bool HasTime => CreateTime > 0;

    public DateTime LocalTime =>
        TimeZoneInfo.ConvertTimeFromUtc(Clock.UnixTimeStampToDateTime(CreateTime), App.Host.Clock.LocalTimeZone);

    public static Message Create(Player sender, JsonPrefs reader) => new Message(reader) with { Sender = sender };

    public static Message Create(Player sender, string text, long createTime) => new(sender, text, createTime);
}
