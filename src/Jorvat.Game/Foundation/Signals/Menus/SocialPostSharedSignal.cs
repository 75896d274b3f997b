namespace Jorvat.Game.Foundation.Signals.Menus;

/// <summary>A post was shared on a social network.</summary>
public sealed record SocialPostSharedSignal(string PostCategory);
