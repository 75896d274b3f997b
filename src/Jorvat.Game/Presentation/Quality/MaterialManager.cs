// Provisional: holds only what its callers need so far.
namespace Jorvat.Game.Presentation.Quality;

/// <summary>Swaps materials by quality level.</summary>
public sealed class MaterialManager : Component;
