namespace Jorvat.Spares.Presentation;

/// <summary>Marks a text field that holds the name of a quality level.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class QualityNameAttribute : Attribute;
