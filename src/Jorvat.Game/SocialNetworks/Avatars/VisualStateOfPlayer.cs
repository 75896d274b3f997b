using Jorvat.Game.Ui;

namespace Jorvat.Game.SocialNetworks;

/// <summary>Badges that are shown while a player is in all the listed states.</summary>
public sealed record VisualStateOfPlayer(PlayerVisualState[] states, SceneObject[] objectsToActivate)
    : VisualState<PlayerVisualState>(states, objectsToActivate);
