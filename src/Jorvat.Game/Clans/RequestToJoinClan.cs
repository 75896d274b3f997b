using Jorvat.Game.Data;

namespace Jorvat.Game.Clans;

/// <summary>A player's application to the clan. Two with one id are the same.</summary>
public sealed class RequestToJoinClan(JsonPrefs reader) : IEquatable<RequestToJoinClan>
{
    public int Id { get; } = reader.ValueInt("requestId");
    public long CreateTime { get; } = reader.ValueLong("createTime");
    public Player Applicant { get; } = Player.Create(reader);

    public bool Equals(RequestToJoinClan? other) => other?.Id == Id;

    public override bool Equals(object? obj) => Equals(obj as RequestToJoinClan);

    public override int GetHashCode() => Id;
}
