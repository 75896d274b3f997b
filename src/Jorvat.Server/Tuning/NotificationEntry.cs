using Jorvat.Server.Players;

namespace Jorvat.Server.Tuning;

/// <summary>A message that each player gets on reaching a level. "Acquire" hands out its gift: units by consumable id.</summary>
sealed record NotificationEntry(
    int Id,
    int Level,
    string Header,
    string Text,
    JsonElement Buttons,
    Dictionary<int, int>? Gift = null,
    string? ImageUri = null
)
{
    public bool IsDueFor(PlayerState player) => player.Level >= Level && !player.AnsweredNotifications.Contains(Id);

    public object ToWire(PlayerState player, Wording wording)
    {
        return new
        {
            Id,
            Header = wording.For(player, Header),
            Text = wording.For(player, Text),
            ImageUri,
            Buttons,
        };
    }
}
