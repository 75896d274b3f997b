// Provisional: holds only what its callers need so far.

namespace Jorvat.Game.Onboarding;

/// <summary>Leads a new player through the tutorials.</summary>
public sealed class TutorialsController : Component;
