using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>A message that each player gets on reaching a level. "Acquire" hands out its gift: units by consumable id.</summary>
sealed record NotificationEntry(
    int Id,
    int Level,
    Wording Header,
    Wording Text,
    JsonElement Buttons,
    Dictionary<int, int>? Gift = null,
    string? ImageUri = null
)
{
    public bool IsDueFor(PlayerState player) => player.Level >= Level && !player.AnsweredNotifications.Contains(Id);

    public object ToWire(PlayerState player)
    {
        return new
        {
            Id,
            Header = Header.For(player),
            Text = Text.For(player),
            ImageUri,
            Buttons,
        };
    }
}
