using Jorvat.Game.Data;

namespace Jorvat.Game.Chat;

/// <summary>A player's wish to be a friend. Two from one sender are the same.</summary>
public sealed class RequestToAddAsFriend(JsonPrefs reader) : IEquatable<RequestToAddAsFriend>
{
    public Player Sender { get; } = Player.Create(reader);

    public bool Equals(RequestToAddAsFriend? other) => other?.Sender.Id == Sender.Id;

    public override bool Equals(object? obj) => Equals(obj as RequestToAddAsFriend);

    public override int GetHashCode() => Sender.Id;
}
