namespace Jorvat.Game.Presentation;

/// <summary>The name of one quality level.</summary>
public sealed record QualityName(string qualityName);
