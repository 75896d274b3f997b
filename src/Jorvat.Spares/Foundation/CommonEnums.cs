namespace Jorvat.Spares.Foundation;

/// <summary>The place for enumerations that all editions share; this one needs none.</summary>
public sealed class CommonEnums;
