namespace Jorvat.Game.SocialNetworks;

/// <summary>The place of the store of players' pictures among the game's services. It holds none for now.</summary>
public sealed class Registry : Component;
