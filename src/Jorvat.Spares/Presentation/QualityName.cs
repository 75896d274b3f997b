namespace Jorvat.Spares.Presentation;

/// <summary>The name of one quality level.</summary>
public sealed record QualityName(string qualityName);
