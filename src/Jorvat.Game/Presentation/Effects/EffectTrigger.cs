// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Presentation.Effects;

/// <summary>Shows the effects of the zones that a vehicle drives through.</summary>
public sealed class EffectTrigger : Component;
