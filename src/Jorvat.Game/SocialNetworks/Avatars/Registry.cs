// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.SocialNetworks.Avatars;

/// <summary>Keeps the players' pictures.</summary>
public sealed class Registry : Component;
