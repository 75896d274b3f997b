// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Hangar.Parameters;

/// <summary>Compares two values of a parameter.</summary>
public sealed class DeltaProgressBar : ProgressBar;
