namespace Jorvat.Spares.Tools;

/// <summary>Marks a text field as holding a resource path. The running game does not read it.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AssetPathGetterAttribute : Attribute;
