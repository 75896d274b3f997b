namespace Jorvat.Game.Presentation.Quality;

/// <summary>The name of one quality level.</summary>
public sealed record QualityName(string qualityName);
