using System.Collections.Immutable;

namespace Jorvat.Server.Platoons;

/// <summary>A squad, as the wire calls it. It never changes, so any thread may read it.</summary>
sealed record Platoon(int Id, ImmutableArray<PlatoonMember> Members)
{
    public const string RoomPrefix = "squad_";

    /// <summary>The captain. The others follow him in the order they joined.</summary>
    public PlatoonMember Owner => Members[0];
    public string RoomName => $"{RoomPrefix}{Id}";
}
